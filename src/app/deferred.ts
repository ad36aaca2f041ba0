import { loadGallery } from './gallery/loadGallery';

// Everything that the first screen does without. In browsers it is a file of its own. It has to stay
// the only one of its kind: what two of them share would be loaded before the first screen again.

export const loadScreens = () => require('./root/screens') as typeof import('./root/screens');
export const loadNotices = () =>
  (require('./notices/Notices') as typeof import('./notices/Notices')).Notices;
export const loadSocket = () =>
  (require('./socket/WebSocketComponent') as typeof import('./socket/WebSocketComponent'))
    .WebSocketComponent;
export const loadPush = () =>
  (require('./push/PushNotification') as typeof import('./push/PushNotification')).PushNotification;
export { loadGallery };
