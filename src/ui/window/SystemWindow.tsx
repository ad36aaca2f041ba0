/** The system's own window above the screen, which handles the back button. */
export { Modal as SystemWindow } from 'react-native';
