import { enableScreens } from 'react-native-screens';

// Tabs that aren't shown are taken out of the layout, as on phones, instead of being painted below.
enableScreens();
