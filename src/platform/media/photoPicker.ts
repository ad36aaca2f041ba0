export { launchImageLibraryAsync as openPhotoPicker } from 'expo-image-picker';
