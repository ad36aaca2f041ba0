import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { trackEvent } from '@/foundation/tracking/tracking';
import { CustomText } from '@/ui/basic/CustomText';
import { IconButton } from '@/ui/basic/IconButton';
import { labels } from '@/ui/basic/labels';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';

type SearchKeywordHistoryListItemProps = {
  /** A chip, or a list row. */
  type: 'cell' | 'row';
  keyword: string;
  handlePressBtnHistory: (keyword: string) => void;
  handlePressBtnHistoryRemove: (keyword: string) => void;
};

/** An earlier search. */
export function SearchKeywordHistoryListItem({
  type,
  keyword,
  handlePressBtnHistory,
  handlePressBtnHistoryRemove,
}: SearchKeywordHistoryListItemProps) {
  const isChip = type === 'cell';
  const press = () => {
    if (isChip) trackEvent('search', { type: 'recent', query: keyword });
    handlePressBtnHistory(keyword);
  };
  return (
    <View style={isChip ? styles.chip : styles.row}>
      <Pressable
        accessibilityRole="button"
        hitSlop={isChip ? 7 : 0}
        style={isChip ? styles.word : styles.entry}
        onPress={press}
      >
        <CustomText
          fontWeight="medium"
          style={isChip ? typeScale.card : typeScale.title}
          props={{ numberOfLines: 1 }}
        >
          {keyword}
        </CustomText>
      </Pressable>
      <IconButton
        name="close"
        size={20}
        color={colors.$gray60}
        label={`${keyword} ${labels.delete}`}
        onPress={() => handlePressBtnHistoryRemove(keyword)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  chip: {
    minHeight: 32,
    // Keeps the remove button of a long keyword visible.
    maxWidth: 240,
    flexDirection: 'row',
    alignItems: 'center',
    paddingRight: 12,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.$gray30,
  },
  // The touch area: the whole chip except for the remove button.
  word: {
    flexShrink: 1,
    alignSelf: 'stretch',
    justifyContent: 'center',
    paddingLeft: 12,
    paddingRight: 8,
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 1,
    borderBottomColor: colors.$gray30,
  },
  entry: { flex: 1, minHeight: 52, justifyContent: 'center' },
});
