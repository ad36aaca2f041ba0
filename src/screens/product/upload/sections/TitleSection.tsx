import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { MAX_LENGTH_INPUT_PRODUCT_TITLE } from '@/foundation/config';
import { strings } from '@/foundation/strings';
import type { RecommendedCategory } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { SideScroll } from '@/ui/basic/SideScroll';
import { typeScale } from '@/ui/basic/typeScale';
import { TextRow } from '@/ui/form/FormRow';
import type { Unmark } from '../formRules';
import type { ChangeForm } from '../productForm';
import type { ReportInfo } from '../useInfoReports';
import { CategoryListItem } from './CategoryListItem';

type TitleSectionProps = {
  title: string;
  isMissing: boolean;
  unmark: Unmark;
  change: ChangeForm;
  report: ReportInfo;
  onTyped: (title: string) => void;
};

export const TitleSection = memo(function TitleSection({
  title,
  isMissing,
  unmark,
  change,
  report,
  onTyped,
}: TitleSectionProps) {
  return (
    <TextRow
      label={strings.input_product_title_placeholder}
      isRequired
      isError={isMissing}
      value={title}
      maxLength={MAX_LENGTH_INPUT_PRODUCT_TITLE}
      onChange={(typed) => change({ title: typed })}
      onType={onTyped}
      onFocus={() => unmark('title')}
      onBlur={(typed) => report('title', typed)}
    />
  );
});

type CategoryChipsProps = {
  categories: readonly RecommendedCategory[];
  /** Reserves space for suggestions, so that nothing moves when they arrive. */
  reservesSpace: boolean;
  isMissing: boolean;
};

/** Categories that fit the title. */
export const CategoryChips = memo(function CategoryChips({
  categories,
  reservesSpace,
  isMissing,
}: CategoryChipsProps) {
  if (categories.length === 0 && !reservesSpace) return null;
  return (
    <View style={styles.proposals}>
      <SideScroll contentContainerStyle={styles.chips}>
        {categories.map((category) => (
          <CategoryListItem key={category.id} data={category} isOn={false} />
        ))}
      </SideScroll>
      {isMissing && categories.length > 0 && (
        <CustomText style={styles.required}>{strings.required_category}</CustomText>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  proposals: { gap: 8, minHeight: 50, paddingTop: 12 },
  chips: { gap: 8, paddingHorizontal: 20, paddingVertical: 2 },
  required: { ...typeScale.detail, paddingHorizontal: 20, color: colors.$sunrise_red100 },
});
