import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { useTimeAgo } from '@/foundation/format/useTimeAgo';
import type { Review } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Facts } from '@/ui/basic/Facts';
import { FoldedText } from '@/ui/basic/FoldedText';
import { typeScale } from '@/ui/basic/typeScale';
import { RatingStars } from './RatingStars';
import { ReviewedProduct } from './ReviewedProduct';
import { ReviewMedia } from './ReviewMedia';

/** Number of lines of a folded text. */
const FOLDED = 3;

type ProductReviewListItemProps = {
  data: Review;
  /** Profiles have room for one more picture. */
  screen?: 'product' | 'profile';
  /** On a product's page, texts can't be unfolded. */
  isProductDetail?: boolean;
};

/** A review that one party of a trade has written about the other. */
export function ProductReviewListItem({
  data,
  screen = 'product',
  isProductDetail = false,
}: ProductReviewListItemProps) {
  const { rating, medias = [], content = '', reviewer, created_at, product } = data;
  const age = useTimeAgo(created_at);
  return (
    <View style={styles.cell}>
      <RatingStars rating={Number(rating ?? 0)} />
      {medias.length > 0 && <ReviewMedia medias={medias} slots={screen === 'product' ? 4 : 5} />}
      {isProductDetail ? (
        <CustomText style={typeScale.body} props={{ numberOfLines: FOLDED }}>
          {content}
        </CustomText>
      ) : (
        <FoldedText text={content} lines={FOLDED} style={typeScale.body} />
      )}
      <Facts>
        {toFact(reviewer?.nickname)}
        {toFact(reviewer?.area?.dong)}
        {toFact(age)}
      </Facts>
      {product && <ReviewedProduct product={product} />}
    </View>
  );
}

const toFact = (text?: string) =>
  text ? <CustomText style={styles.fact}>{text}</CustomText> : null;

const styles = StyleSheet.create({
  cell: { gap: 12 },
  fact: { ...typeScale.detail, color: colors.$txt_secondary },
});
