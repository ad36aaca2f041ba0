import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Platform } from 'react-native';
import { useEvent } from '@/foundation/useEvent';
import { isShown } from '@/navigation/deepLinkRoute';
import { pushTarget } from '@/navigation/pushMessageTable';
import {
  createNotificationChannel,
  launchNotification,
  onNotificationPress,
} from '@/platform/messages/localNotifications';
import { onPushMessage } from '@/platform/messages/push';
import type { PushMessage } from '@/platform/messages/push.types';
import { onOpenedLink } from '@/platform/services/deepLinkService';
import * as marketingPush from '@/platform/services/marketingPush';
import { openAddress } from '@/platform/systemLinks';
import { endRegistration } from '@/stores/pushRegistration';
import { useStore } from '@/stores/root';
import { followMarketing } from './followMarketing';
import { allowedLinkTarget } from './linkTarget';
import { cancelAllNotifications, displayNotification } from './notifications';
import { openPush } from './openPush';
import { createPushPermissionRequest } from './pushPermission';

const ignore = () => undefined;

/**
 * Renders nothing. While it is mounted, push messages are received for the signed-in user, and open
 * their screens.
 */
export const PushNotification = observer(function PushNotification() {
  const { AuthStore, DataStore } = useStore();
  const isActive = DataStore.appStateVisible === 'active';
  const [{ askForMessages, askOnReturn }] = useState(() => createPushPermissionRequest(AuthStore));

  const receive = useEvent(async (message: PushMessage) => {
    if (!AuthStore.isSignIn) return;
    const isInFront = DataStore.appStateVisible === 'active';
    const target = isInFront && pushTarget(message.data);
    if (target && isShown(target.route)) return;
    await displayNotification(message, isInFront);
  });

  useEffect(() => {
    const open = ({ data }: PushMessage) => openPush(data, AuthStore);
    createNotificationChannel().catch(ignore);
    askForMessages();
    const launch = launchNotification();
    if (launch) open(launch);
    const stops = [
      onPushMessage(receive),
      onNotificationPress(open),
      marketingPush.onPress((press) => followMarketing(press, AuthStore)),
      onOpenedLink((link) => {
        const address = allowedLinkTarget(link, Platform.OS);
        if (address) openAddress(address).catch(ignore);
      }),
    ];
    return () => {
      for (const stop of stops) stop();
      endRegistration();
      // The next user of this phone must not see notifications for this one.
      cancelAllNotifications();
    };
  }, [AuthStore, askForMessages]);

  useEffect(() => {
    if (!isActive) return;
    cancelAllNotifications();
    askOnReturn().catch(ignore);
  }, [isActive, askOnReturn]);

  return null;
});
