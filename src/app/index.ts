import 'expo';
import './polyfills';
import './fonts';
import { AppRegistry, Platform } from 'react-native';
import { Gallery } from './gallery/Gallery';

const name = 'quarel';
AppRegistry.registerComponent(name, () => Gallery);
if (Platform.OS === 'web') {
  AppRegistry.runApplication(name, { rootTag: document.getElementById('root') });
}
