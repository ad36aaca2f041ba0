import { enableScreens } from 'react-native-screens';

// Removes hidden tabs from the layout, as on phones. Otherwise browsers paint them below the
// visible one.
enableScreens();
