/*
 * Starts a nearby search when tapped and shows a question while `search.isPermissionDenied` holds.
 * Both the search and the denial live in the shared `search` object, so this button keeps no
 * state, and `closePermissionAlert` is its way to have the question removed.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { openAppSettings } from '@/platform/systemLinks';
import { Question } from '@/ui/alert/Question';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { useInstantPress } from '@/ui/basic/useInstantPress';
import type { AreaSearch } from './useAreaSearch';

/**
 * Searches around the phone's position. Without the permission, it offers to open the phone's
 * settings.
 */
export const NearbyAreasButton = observer(function NearbyAreasButton({
  search,
}: {
  /**
   * The same object that the page's lists read, so the areas found appear there and nothing comes
   * back to this button.
   */
  search: AreaSearch;
}) {
  // A tap passes true, unlike the search that `AreaSearch` starts by itself with false.
  const press = useInstantPress(() => search.searchNearby(true));
  return (
    <>
      <Pressable accessibilityRole="button" style={styles.here} {...press}>
        <Icon name="locate" size={20} />
        <CustomText fontWeight="medium" style={typeScale.row}>
          {strings.get_current_location}
        </CustomText>
      </Pressable>
      {search.isPermissionDenied && (
        <Question
          alertType="permissionDeniedLocation"
          onYes={openAppSettings}
          onClose={search.closePermissionAlert}
        />
      )}
    </>
  );
});

const styles = StyleSheet.create({
  here: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderRadius: 8,
    backgroundColor: colors.$gray10,
  },
});
