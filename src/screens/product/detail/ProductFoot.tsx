/*
 * Draws the end of a product's page: the seller's block and then the modules that the product
 * store holds, in the store's order. The page supplies the product, the seller and whether the
 * user owns the product, and these decide what is drawn and where a press leads. Modules of a kind
 * that moduleKinds doesn't list are left out.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import {
  SCREEN_MY_PROFILE_REVIEW,
  SCREEN_PROFILE,
  SCREEN_PROFILE_REVIEW,
} from '@/foundation/routes';
import { trackEvent } from '@/foundation/tracking/tracking';
import { openOrReturn, push } from '@/navigation/moves';
import type { ProductDetailModule } from '@/records';
import { useStore } from '@/stores/root';
import { moduleKinds } from './modules/moduleKinds';
import { ProductSectionFeed } from './modules/ProductSectionFeed';
import { ProductSectionProduct } from './modules/ProductSectionProduct';
import { ProductSellerInfo } from './ProductSellerInfo';
import type { ProductPage } from './useProductPage';

/** The seller, and the sections with related products and posts. */
export const ProductFoot = observer(function ProductFoot({
  page,
  width,
}: {
  page: ProductPage;
  width: number;
}) {
  const { ProductStore } = useStore();
  const { product, productId, seller, isOwner } = page;
  // The defaults keep these values usable while the seller is missing. The id -1 doesn't reach a
  // route or an event, because both handlers belong to the seller's block, which needs a seller.
  const { average_review_rating: rating = 0, review_count = 0, id: sellerId = -1 } = seller ?? {};

  const openReviews = () => {
    const type = isOwner ? 'seller' : 'buyer';
    trackEvent('click_second_detail_rating', { type, writer_id: sellerId, rating });
    // Owners go to their own review screen, which gets no id, and others to the review screen of
    // this seller's profile.
    if (isOwner) openOrReturn(SCREEN_MY_PROFILE_REVIEW);
    else push(SCREEN_PROFILE_REVIEW, { profileId: sellerId });
  };
  return (
    <>
      {product && seller && (
        <ProductSellerInfo
          isOwner={isOwner}
          windowWidth={width}
          data={seller}
          productData={product}
          productReviewList={page.reviews}
          reviewScore={rating}
          reviewCount={review_count}
          handlePressBtnProfile={() => push(SCREEN_PROFILE, { profileId: sellerId })}
          handlePressBtnReview={openReviews}
        />
      )}
      <View style={styles.modules}>
        {ProductStore.productDetailModuleList.map((module) => {
          if (module.type === 'related_boards') {
            return <ProductSectionFeed key={module.type} productId={productId} data={module} />;
          }
          // Product sections wait for the seller, who is part of their context. The related posts
          // above don't need one, so they are handled first and can appear earlier.
          if (!isProductModule(module) || !seller) return null;
          const context = { productId, seller, isOwner };
          return <ProductSectionProduct key={module.type} data={module} context={context} />;
        })}
      </View>
    </>
  );
});

type ProductModule = ProductDetailModule & { type: keyof typeof moduleKinds };
/**
 * Narrows the type for the section below. Object.hasOwn looks only at the object's own keys, so a
 * type such as 'toString' doesn't pass, as it would with the in operator.
 */
const isProductModule = (module: ProductDetailModule): module is ProductModule =>
  Object.hasOwn(moduleKinds, module.type);

const styles = StyleSheet.create({ modules: { gap: 40, marginTop: 20 } });
