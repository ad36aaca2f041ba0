import { POSTAL_SEARCH_URL } from '@/foundation/config';
import { isSameAddress, isSameOrigin } from '@/platform/webAddress';
import { WebView } from '@/platform/webView';
import type { PostalSearchProps } from './PostalSearch.types';

/** The postal address search. It can't navigate to other pages. */
export function PostalSearch({ onMessage, onFailure }: PostalSearchProps) {
  return (
    <WebView
      source={{ uri: POSTAL_SEARCH_URL }}
      applicationNameForUserAgent="Quarel"
      cacheEnabled={false}
      onShouldStartLoadWithRequest={({ url, isTopFrame }) =>
        isTopFrame === false || isSameAddress(url, POSTAL_SEARCH_URL)
      }
      onMessage={({ nativeEvent: { url, data } }) => {
        if (isSameOrigin(url, POSTAL_SEARCH_URL)) onMessage(data);
      }}
      onError={onFailure}
      onHttpError={onFailure}
      setSupportMultipleWindows={false}
    />
  );
}
