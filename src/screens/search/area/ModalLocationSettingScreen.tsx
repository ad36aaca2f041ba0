import { AreaSettings } from '@/components/area/AreaSettings';
import { SCREEN_MODAL_LOCATION_SEARCH, SCREEN_MODAL_LOCATION_SETTING } from '@/foundation/routes';
import { leave, push } from '@/navigation/moves';
import { useScreenParams } from '@/navigation/screenParams';

/** The user's areas as a screen of their own. */
export function ModalLocationSettingScreen() {
  const [origin] = useScreenParams(SCREEN_MODAL_LOCATION_SETTING);
  return (
    <AreaSettings
      onClose={() => leave()}
      onChange={() => push(SCREEN_MODAL_LOCATION_SEARCH, origin)}
      onAdd={() => push(SCREEN_MODAL_LOCATION_SEARCH, { ...origin, isInterestLocation: true })}
    />
  );
}
