/*
 * Starts the app: silences the log in production, locks the orientation, sets up push messages and
 * registers the root component, which is `HeadlessCheck` if there is no gallery root.
 */
import 'expo';
import './polyfills';
import './fonts';
import { AppRegistry, Platform } from 'react-native';
import { IS_PRODUCTION, ONESIGNAL_APP_ID } from '@/foundation/config';
import { silence } from '@/platform/log';
import { initialize } from '@/platform/services/marketingPush';
import { lockPortrait } from '@/platform/window/orientation';
import { galleryRoot } from './gallery/galleryRoot';
import { HeadlessCheck } from './HeadlessCheck';

const name = 'quarel';

if (IS_PRODUCTION) silence();
lockPortrait().catch(() => undefined);
initialize(ONESIGNAL_APP_ID);

AppRegistry.registerComponent(name, () => galleryRoot ?? HeadlessCheck);
// In a browser no native side runs the registered component, so it is mounted here, after
// registration, under the same name.
if (Platform.OS === 'web') {
  AppRegistry.runApplication(name, { rootTag: document.getElementById('root') });
}
