import { ScrollView } from 'react-native';

/** In browsers the page tells the head itself. */
export const HeadScroller = ScrollView;
