import { useRef } from 'react';
import { POSTAL_SEARCH_URL } from '@/foundation/config';
import { strings } from '@/foundation/strings';
import { parseWebAddress } from '@/navigation/webAddress';
import type { PostalSearchProps } from './PostalSearch.types';
import { useFrameMessages } from './useFrameMessages';

export function PostalSearch({ onMessage }: Pick<PostalSearchProps, 'onMessage'>) {
  const frame = useRef<HTMLIFrameElement>(null);
  useFrameMessages(frame, ({ origin, data }) => {
    if (origin === parseWebAddress(POSTAL_SEARCH_URL)?.origin) onMessage(String(data));
  });
  return (
    <iframe
      ref={frame}
      src={POSTAL_SEARCH_URL}
      title={strings.address}
      style={{ width: '100%', height: '100%', border: 0 }}
    />
  );
}
