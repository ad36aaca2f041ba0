import { ScrollView } from 'react-native';

/** In browsers `TabbedPage` moves the header itself. */
export const CollapsingScrollView = ScrollView;
