import { observer } from 'mobx-react-lite';
import { type Dispatch, useState } from 'react';
import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { useStore } from '@/stores/root';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { ScrollView } from '@/ui/basic/ScrollView';
import { typeScale } from '@/ui/basic/typeScale';
import { useToast } from '@/ui/toast/ToastMessage';
import { LocationSetting } from '../../area/LocationSetting';
import type { FilterDraft } from '../filterChoices';
import type { FilterAction } from './filterDraft';

/** Lists the user's areas, with a button that changes them. */
export const LocationTab = observer(function LocationTab({
  draft,
  dispatch,
}: {
  draft: FilterDraft;
  dispatch: Dispatch<FilterAction>;
}) {
  const { userInfo } = useStore().AuthStore;
  const toast = useToast();
  const [isSettingUp, setIsSettingUp] = useState(false);
  const areas = [undefined, userInfo?.area, ...(userInfo?.interest_area ?? [])];
  return (
    <ScrollView
      // For the area search in the window below.
      contentContainerStyle={styles.tab}
    >
      {areas.map((area, index) => {
        const isOn = index === draft.locationIndex;
        return (
          <Pressable
            feedback="highlight"
            key={index === 0 || !area ? `place${index}` : `${index}-${area.id}`}
            accessibilityRole="radio"
            aria-checked={isOn}
            style={styles.row}
            onPress={() => dispatch({ type: 'area', index, id: area?.id ?? 0 })}
          >
            <CustomText
              fontWeight="bold"
              style={[styles.name, !isOn && { color: colors.$txt_secondary }]}
            >
              {index === 0 ? strings.all_area : (area?.dong ?? '')}
              {index === 1 && (
                <CustomText style={styles.note}>
                  {` ${strings.activity_location_none_space}`}
                </CustomText>
              )}
            </CustomText>
            <Icon name={isOn ? 'selected' : 'unselected'} size={28} />
          </Pressable>
        );
      })}
      <Pressable
        accessibilityRole="button"
        style={styles.setUp}
        onPress={() => setIsSettingUp(true)}
      >
        <CustomText fontWeight="medium" style={styles.setUpText}>
          {strings.location_setting}
        </CustomText>
      </Pressable>
      {isSettingUp && (
        <LocationSetting
          screen={draft.screen}
          onChanged={({ toastType, toastData }) => toast.show(toastType, { data: toastData })}
          onRequestClose={() => setIsSettingUp(false)}
        />
      )}
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  tab: { paddingHorizontal: 20, paddingVertical: 12 },
  row: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginHorizontal: -20,
    paddingHorizontal: 20,
  },
  name: { flex: 1, ...typeScale.title },
  note: { ...typeScale.detail, color: colors.$txt_secondary },
  setUp: {
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: 12,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.$gray30,
  },
  setUpText: { ...typeScale.card },
});
