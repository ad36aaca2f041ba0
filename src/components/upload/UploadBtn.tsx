import { useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { oneSignalSendTag, trackEvent } from '@/foundation/tracking/tracking';
import { openOrReturn } from '@/navigation/moves';
import { BottomSheetUpload } from './BottomSheetUpload';
import { CreateButton } from './CreateButton';
import { uploadOptions } from './uploadOptions';

/** The screens that have the button, with their names in the statistics. */
const places = {
  home: 'home',
  product: 'store',
  activity: 'community',
  community: 'community',
} as const;

const PRODUCT = 0;
const ACTIVITY_RECORD = 1;

/** Creates what the list below it shows, or lets the user choose what to create. */
export function UploadBtn({
  screen,
  style,
}: {
  screen: keyof typeof places;
  style?: StyleProp<ViewStyle>;
}) {
  const [isAsking, setIsAsking] = useState(false);

  const press = () => {
    const type = places[screen];
    trackEvent('click_upload', { type });
    oneSignalSendTag('click_upload', type);
    if (screen === 'product') open(PRODUCT);
    else if (screen === 'activity') open(ACTIVITY_RECORD);
    else setIsAsking(true);
  };

  return (
    <>
      <CreateButton style={style} onPress={press} />
      {isAsking && (
        <BottomSheetUpload screen={screen} onCallback={open} onDismiss={() => setIsAsking(false)} />
      )}
    </>
  );
}

function open(option: number) {
  const chosen = uploadOptions[option];
  if (!chosen) return;
  trackEvent('click_upload_option', { type: chosen.type });
  oneSignalSendTag('click_upload_option', chosen.type);
  openOrReturn(chosen.route);
}
