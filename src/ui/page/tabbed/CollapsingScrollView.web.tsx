import { ScrollView } from '../../basic/ScrollView';

/** In browsers `TabbedPage` moves the header itself. */
export const CollapsingScrollView = ScrollView;
