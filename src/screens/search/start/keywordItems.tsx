import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { shortened } from '@/foundation/text';
import { trackEvent } from '@/foundation/tracking/tracking';
import type { RecommendedKeyword } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';

const SHOWN_LETTERS = 8;

type SearchKeywordRecommendListItemProps = {
  keyword: RecommendedKeyword;
  handlePressBtnKeyword: (keyword: RecommendedKeyword) => void;
};

/** A keyword recommended by the service. */
export function SearchKeywordRecommendListItem({
  keyword: record,
  handlePressBtnKeyword,
}: SearchKeywordRecommendListItemProps) {
  const keyword = record.keyword ?? '';
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={keyword}
      hitSlop={4}
      style={styles.recommended}
      onPress={() => {
        trackEvent('search', { type: 'quarel_rec', query: keyword });
        handlePressBtnKeyword(record);
      }}
    >
      <CustomText fontWeight="medium" style={styles.recommendedText}>
        {shortened(keyword, SHOWN_LETTERS)}
      </CustomText>
    </Pressable>
  );
}

type SearchKeywordPopularListItemProps = {
  keyword: string;
  /** Starts at 0. */
  index: number;
  handlePressBtnKeyword: (keyword: string) => void;
};

/** A popular search with its rank. */
export const SearchKeywordPopularListItem = ({
  keyword,
  index,
  handlePressBtnKeyword,
}: SearchKeywordPopularListItemProps) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={`${index + 1}, ${keyword}`}
    style={styles.popular}
    onPress={() => {
      trackEvent('search', { type: 'popular', query: keyword });
      handlePressBtnKeyword(keyword);
    }}
  >
    <CustomText fontWeight="bold" style={styles.rank}>
      {index + 1}
    </CustomText>
    <CustomText fontWeight="medium" style={styles.popularText} props={{ numberOfLines: 1 }}>
      {keyword}
    </CustomText>
  </Pressable>
);

const styles = StyleSheet.create({
  recommended: {
    minHeight: 36,
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: 4,
    backgroundColor: colors.$background_noti_new,
  },
  recommendedText: { ...typeScale.card, color: colors.$sunrise_orange_60 },
  popular: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    borderBottomWidth: 1,
    borderBottomColor: colors.$gray30,
  },
  rank: { ...typeScale.card, minWidth: 20 },
  popularText: { ...typeScale.card, flex: 1 },
});
