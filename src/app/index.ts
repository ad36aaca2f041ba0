import 'expo';
import './polyfills';
import './fonts';
import { AppRegistry, Platform } from 'react-native';
import { galleryRoot } from './gallery/galleryRoot';

const name = 'quarel';
AppRegistry.registerComponent(name, () => galleryRoot ?? (() => null));
if (Platform.OS === 'web') {
  AppRegistry.runApplication(name, { rootTag: document.getElementById('root') });
}
