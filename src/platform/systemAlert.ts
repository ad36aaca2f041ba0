import { Alert } from 'react-native';

/** The system's own notice, for what the app can't word itself. */
export function showSystemAlert(title: string, message: string): void {
  Alert.alert(title, message);
}
