import { type ParamListBase, useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useEffect, useState } from 'react';
import { Platform } from 'react-native';
import { SCREEN_CREW_DETAIL } from '@/foundation/routes';
import { useEvent } from '@/foundation/useEvent';
import { useScreenParams } from '@/navigation/screenParams';
import type { CrewPage } from '../useCrewPage';

/** A link may offer the owner a new chat room: once the page has come up, and knows whose crew it is. */
export function useOfferedRoom({ state, isOwner }: CrewPage, open: () => void): void {
  const [{ isUploadCrewchat }, setParams] = useScreenParams(SCREEN_CREW_DETAIL);
  const isUp = useIsUp();
  const offer = useEvent(() => {
    setParams({ isUploadCrewchat: false });
    if (isOwner) open();
  });
  useEffect(() => {
    if (isUploadCrewchat && isUp && state === 'loaded') offer();
  }, [isUploadCrewchat, isUp, state]);
}

/** Phones open no window while the screen still rises. In a browser it is there at once. */
function useIsUp(): boolean {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const [isUp, setIsUp] = useState(Platform.OS === 'web');
  useEffect(
    () =>
      navigation.addListener('transitionEnd', ({ data }) => {
        if (!data?.closing) setIsUp(true);
      }),
    [navigation],
  );
  return isUp;
}
