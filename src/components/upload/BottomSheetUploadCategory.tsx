import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { SCREEN_MODAL_PRODUCT_UPLOAD } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { useScreenParams } from '@/navigation/screenParams';
import { useStore } from '@/stores/root';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { SideScroll } from '@/ui/basic/SideScroll';
import { typeScale } from '@/ui/basic/typeScale';
import { CategoryChip } from '@/ui/form/CategoryChip';
import { GestureSheet, type GestureSheetProps, type SheetHandle } from '@/ui/sheet/GestureSheet';
import { SheetScroll } from '@/ui/sheet/SheetScroll';
import { SheetTitle } from '@/ui/sheet/SheetTitle';

const NONE = -1;

type BottomSheetUploadCategoryProps = Pick<
  GestureSheetProps,
  'onDismiss' | 'isAutoRouteChangeClose'
> & {
  /** Crews have only an activity, products also a category within it. */
  type?: 'product' | 'crew';
  activityId?: number;
  categoryId?: number;
};

/**
 * Lets the user choose an activity, and for products a category. The result goes into the route
 * parameters `activityId` and `categoryIdList` of the screen below.
 */
export const BottomSheetUploadCategory = observer(function BottomSheetUploadCategory({
  type = 'product',
  activityId = NONE,
  categoryId = NONE,
  ...sheetProps
}: BottomSheetUploadCategoryProps) {
  const activities = useStore().DataStore.activityCategoryList.filter(
    ({ list_only }) => !list_only,
  );
  const sheet = useRef<SheetHandle>(null);
  const [, setParams] = useScreenParams(SCREEN_MODAL_PRODUCT_UPLOAD);
  const isOffered = activities.some(({ id }) => id === activityId);
  const [chosen, setChosen] = useState(() => ({
    activityId: isOffered ? activityId : NONE,
    categoryId: isOffered ? categoryId : NONE,
    hasCategories: type === 'product' && isOffered && categoryId > NONE,
  }));
  const activity = activities.find(({ id }) => id === chosen.activityId);
  const category = activity?.categories?.find(({ id }) => id === chosen.categoryId);

  const finish = (params: { activityId: number; categoryIdList?: number[] }) => {
    setParams(params);
    sheet.current?.close();
  };
  const press = (id: number) => {
    if (chosen.hasCategories) {
      setChosen({ ...chosen, categoryId: id });
      finish({ activityId: chosen.activityId, categoryIdList: [id] });
    } else {
      setChosen({ activityId: id, categoryId: NONE, hasCategories: type === 'product' });
      if (type !== 'product') finish({ activityId: id });
    }
  };

  const rows = chosen.hasCategories ? (activity?.categories ?? []) : activities;
  const chosenId = chosen.hasCategories ? chosen.categoryId : chosen.activityId;
  const leadsOn = type === 'product' && !chosen.hasCategories;
  return (
    <GestureSheet ref={sheet} height="86%" {...sheetProps}>
      <SheetTitle>{strings.select_option}</SheetTitle>
      {type === 'product' && activity && (
        <View style={styles.way}>
          <SideScroll contentContainerStyle={styles.chips}>
            <CategoryChip
              text={strings.total}
              onPress={() =>
                setChosen({ activityId: NONE, categoryId: NONE, hasCategories: false })
              }
            />
            <Separator />
            <CategoryChip
              text={activity.name}
              isOn={!category}
              onPress={() => setChosen({ ...chosen, categoryId: NONE, hasCategories: true })}
            />
            <Separator />
            {category && <CategoryChip text={category.name} isOn />}
          </SideScroll>
        </View>
      )}
      <SheetScroll
        key={chosen.hasCategories ? chosen.activityId : 'activities'}
        accessibilityRole="radiogroup"
        style={styles.list}
      >
        {rows.map(({ id, name }) => {
          const isOn = id === chosenId;
          return (
            <Pressable
              key={id}
              accessibilityRole={leadsOn ? 'button' : 'radio'}
              aria-checked={leadsOn ? undefined : isOn}
              feedback="highlight"
              style={styles.row}
              onPress={() => press(id)}
            >
              <CustomText fontWeight={isOn ? 'bold' : 'regular'} style={styles.name}>
                {name}
              </CustomText>
              {leadsOn && <Separator />}
              {!leadsOn && isOn && <Icon name="check" size={24} />}
            </Pressable>
          );
        })}
      </SheetScroll>
    </GestureSheet>
  );
});

const Separator = () => <Icon name="chevronRight" size={20} color={colors.$gray60} />;

const styles = StyleSheet.create({
  way: { marginHorizontal: 20, borderBottomWidth: 1, borderBottomColor: colors.$gray20 },
  chips: { alignItems: 'center', gap: 4, paddingVertical: 8 },
  list: { flex: 1 },
  row: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 20 },
  name: { ...typeScale.row, flex: 1 },
});
