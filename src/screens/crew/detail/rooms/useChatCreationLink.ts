import { type ParamListBase, useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useEffect, useState } from 'react';
import { Platform } from 'react-native';
import { SCREEN_CREW_DETAIL } from '@/foundation/routes';
import { useParamsOnce } from '@/navigation/useParamsOnce';
import type { CrewPage } from '../useCrewPage';

/**
 * A link can ask the crew's owner to create a chat room. Opens the sheet for it once the transition
 * has ended and the crew has loaded.
 */
export function useChatCreationLink({ state, isOwner }: CrewPage, open: () => void): void {
  const isReady = useHasOpened() && state === 'loaded';
  const offer = ({ isUploadCrewchat }: { isUploadCrewchat?: boolean }) => {
    if (isUploadCrewchat && isOwner) open();
  };
  useParamsOnce(SCREEN_CREW_DETAIL, ['isUploadCrewchat'], offer, isReady);
}

/** Phones can't open a window during a transition. Browsers have none. */
function useHasOpened(): boolean {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const [hasOpened, setHasOpened] = useState(Platform.OS === 'web');
  useEffect(
    () =>
      navigation.addListener('transitionEnd', ({ data }) => {
        if (!data?.closing) setHasOpened(true);
      }),
    [navigation],
  );
  return hasOpened;
}
