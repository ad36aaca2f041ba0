/*
 * Offers the form's choices that need no typing: category, condition and preference for safe
 * payment. What is selected always comes from props, so a press shows only after the parent has
 * passed the new value back. Condition and payment go straight to the form through `change`. The
 * category row has no such callback, because its sheet delivers the choice through the screen's
 * route parameters.
 */
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CategoryFilterListItem } from '@/components/filter/CategoryFilterListItem';
import { BottomSheetUploadCategory } from '@/components/upload/BottomSheetUploadCategory';
import { strings } from '@/foundation/strings';
import type { ProductGrade } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { FormLabel, FormRow, PickRow } from '@/ui/form/FormRow';
import type { ChangeForm } from '../productForm';

/**
 * Both ids only tell the sheet what is chosen at present; the row itself shows `names`.
 */
type CategoryRowProps = {
  activityId: number;
  categoryId: number;
  /** Names of the activity and category. */
  names: string;
  isMissing: boolean;
};

export const CategoryRow = memo(function CategoryRow({
  activityId,
  categoryId,
  names,
  isMissing,
}: CategoryRowProps) {
  // The sheet is mounted only while this is true, so each opening starts from the current ids and
  // keeps nothing from the last one. `onDismiss` must reset it, or the row could not open the
  // sheet again.
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <PickRow
        label={strings.category}
        isRequired
        isError={isMissing}
        value={names}
        placeholder={strings.select}
        onPress={() => setIsOpen(true)}
      />
      {isOpen && (
        <BottomSheetUploadCategory
          activityId={activityId}
          categoryId={categoryId}
          onDismiss={() => setIsOpen(false)}
        />
      )}
    </>
  );
});

type GradeSectionProps = {
  grades: readonly ProductGrade[];
  gradeId: number;
  change: ChangeForm;
};

/** The product's condition. */
export const GradeSection = memo(function GradeSection({
  grades,
  gradeId,
  change,
}: GradeSectionProps) {
  // Pressing the selected chip sets the same id again, so a choice can be changed but not cleared.
  // If no grade has the form's id, no chip is on. For a vendor the choice has no effect on the
  // request, since `toServer` then sends `VENDOR_GRADE` instead.
  return (
    <View style={styles.section}>
      <FormLabel text={strings.product_status} isRequired />
      <View accessibilityRole="radiogroup" style={styles.chips}>
        {grades.map(({ id, name }) => (
          <CategoryFilterListItem
            key={id}
            text={name}
            isOn={id === gradeId}
            props={{ onPress: () => change({ gradeId: id }) }}
          />
        ))}
      </View>
    </View>
  );
});

type SafePaymentRowProps = { isOn: boolean; change: ChangeForm };

/**
 * The press sends the opposite of the value last rendered. A new product's form starts with this
 * on, while an edited product without the flag starts with it off.
 */
export const SafePaymentRow = memo(function SafePaymentRow({ isOn, change }: SafePaymentRowProps) {
  return (
    <FormRow label={strings.safe_payment} isRequired>
      <Pressable
        accessibilityRole="checkbox"
        aria-checked={isOn}
        style={styles.toggle}
        onPress={() => change({ isSecurePayment: !isOn })}
      >
        <CustomText fontWeight={isOn ? 'bold' : 'regular'} style={typeScale.row}>
          {strings.prefer_safe_payment}
        </CustomText>
        <Icon name={isOn ? 'selected' : 'unselected'} size={24} />
      </Pressable>
    </FormRow>
  );
});

const styles = StyleSheet.create({
  section: { gap: 12, paddingHorizontal: 20, paddingVertical: 16 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  toggle: {
    flex: 1,
    minHeight: 55,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 8,
  },
});
