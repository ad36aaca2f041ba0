/*
 * Starts a search at the phone's position when tapped and, while `search.isRefused` holds, asks
 * whether to open the settings. The refusal lives in the `search` object and not here, so the
 * question goes away only when that object clears it, which `closeRefusal` is there to request.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { openAppSettings } from '@/platform/systemLinks';
import { Question } from '../alert/Question';
import { CustomText } from '../basic/CustomText';
import { Icon } from '../basic/Icon';
import { Pressable } from '../basic/Pressable';
import { typeScale } from '../basic/typeScale';
import { useInstantPress } from '../basic/useInstantPress';
import type { AreaSearch } from './useAreaSearch';

/** Looks around where the phone is. Whoever has not allowed that is led to the phone's settings. */
export const HereButton = observer(function HereButton({ search }: { search: AreaSearch }) {
  const press = useInstantPress(() => search.searchHere(true));
  return (
    <>
      <Pressable accessibilityRole="button" style={styles.here} {...press}>
        <Icon name="locate" size={20} />
        <CustomText fontWeight="medium" style={typeScale.row}>
          {strings.get_current_location}
        </CustomText>
      </Pressable>
      {search.isRefused && (
        <Question
          alertType="permissionDeniedLocation"
          onYes={openAppSettings}
          onClose={search.closeRefusal}
        />
      )}
    </>
  );
});

/**
 * The height is a minimum and not fixed, so text that needs more room makes the button taller
 * instead of being cut.
 */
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
