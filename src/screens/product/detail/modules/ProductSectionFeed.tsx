import { observer } from 'mobx-react-lite';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { getStoresProductsProductidRelatedBoards } from '@/api/products';
import { FeedListItem } from '@/components/post/FeedListItem';
import { beginningOf } from '@/foundation/text';
import { trackEvent } from '@/foundation/tracking/tracking';
import type { FeedData, ProductDetailModule } from '@/records';
import { usePagedList } from '@/stores/usePagedList';
import { DottedPages } from '@/ui/basic/DottedPages';
import { Heading } from '@/ui/basic/Heading';
import { typeScale } from '@/ui/basic/typeScale';

type ProductSectionFeedProps = { productId: number; data: ProductDetailModule };

/** The visible part of the next card at the right edge. */
const NEXT_CARD = 55;

/** Posts about similar products. */
export const ProductSectionFeed = observer(function ProductSectionFeed({
  productId,
  data: { title, per_slide = 6 },
}: ProductSectionFeedProps) {
  const width = Math.ceil(useWindowDimensions().width);
  const { items } = usePagedList(
    {
      name: 'getStoresProductsProductidRelatedBoards',
      read: (config) => getStoresProductsProductidRelatedBoards(productId, config),
      holds: 'post',
      onFailure: () => undefined,
    },
    { page_size: per_slide },
  );
  if (items.length === 0) return null;
  return (
    <View>
      <Heading style={styles.title}>{title}</Heading>
      <DottedPages
        count={items.length}
        pageWidth={width - NEXT_CARD}
        spaceAfter={NEXT_CARD}
        dotsGap={16}
        renderPage={(index) => {
          const post = items[index];
          return (
            post && (
              <View style={styles.page}>
                <FeedListItem isFramed data={post} onPress={report} />
              </View>
            )
          );
        }}
      />
    </View>
  );
});

function report({ id, crew_board_id, content = '' }: FeedData) {
  trackEvent('view_second_module', {
    place: 'similar_feed',
    // The event has this one field for the id of whatever was tapped.
    product_id: crew_board_id ?? id,
    title: beginningOf(content, 10),
  });
}

const styles = StyleSheet.create({
  title: { ...typeScale.section, marginBottom: 12, paddingHorizontal: 20 },
  page: { flexGrow: 1, paddingLeft: 20 },
});
