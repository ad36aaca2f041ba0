import { WebView } from '@/platform/webView';
import { inlinePage } from './inlinePage';
import type { PostalSearchProps } from './PostalSearch.types';
import { postalPage } from './postalPage';

export const PostalSearch = ({ onMessage }: PostalSearchProps) => (
  <WebView
    {...inlinePage(postalPage)}
    applicationNameForUserAgent="Quarel"
    cacheEnabled={false}
    onMessage={({ nativeEvent }) => onMessage(nativeEvent.data)}
  />
);
