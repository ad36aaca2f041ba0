/** What the system draws above the screen, with a way back of its own. */
export { Modal as SystemWindow } from 'react-native';
