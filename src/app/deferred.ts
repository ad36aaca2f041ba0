import { loadGallery } from './gallery/loadGallery';

// Everything that the first screen doesn't need; in browsers a separate chunk. There must be only
// one: the bundler would move code that two chunks share back into the first one.

export const loadScreens = () => require('./root/screens') as typeof import('./root/screens');
export const loadNotices = () =>
  (require('./notices/Notices') as typeof import('./notices/Notices')).Notices;
export const loadSocket = () =>
  (require('./socket/WebSocketComponent') as typeof import('./socket/WebSocketComponent'))
    .WebSocketComponent;
export const loadPush = () =>
  (require('./push/PushNotification') as typeof import('./push/PushNotification')).PushNotification;
export { loadGallery };
