/*
 * Shows a category with its activity as a chip that takes its selected state from the parent.
 */
import { colors } from '@/foundation/colors';
import { SCREEN_MODAL_PRODUCT_UPLOAD } from '@/foundation/routes';
import { useScreenParams } from '@/navigation/screenParams';
import type { RecommendedCategory } from '@/records';
import { CategoryChip } from '@/ui/form/CategoryChip';

type CategoryListItemProps = { data: Partial<RecommendedCategory>; isOn: boolean };

/** A suggested category. Tapping it sets the screen's route parameters, as the picker does. */
export function CategoryListItem({ data, isOn }: CategoryListItemProps) {
  const [, setParams] = useScreenParams(SCREEN_MODAL_PRODUCT_UPLOAD);
  // Every field may be missing. An absent id becomes -1, the value the form uses for no choice,
  // and an absent name becomes an empty string.
  const { activity, id = -1, name = '' } = data;
  return (
    <CategoryChip
      text={`${activity?.name ?? ''} > ${name}`}
      isOn={isOn}
      color={colors.$gray50}
      onPress={() => setParams({ activityId: activity?.id ?? -1, categoryIdList: [id] })}
    />
  );
}
