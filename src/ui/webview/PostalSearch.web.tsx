import { useRef } from 'react';
import { POSTAL_SEARCH_URL } from '@/foundation/config';
import { strings } from '@/foundation/strings';
import { isSameOrigin } from '@/platform/webAddress';
import type { PostalSearchProps } from './PostalSearch.types';
import { useFrameMessages } from './useFrameMessages';

export function PostalSearch({ onMessage }: Pick<PostalSearchProps, 'onMessage'>) {
  const frame = useRef<HTMLIFrameElement>(null);
  useFrameMessages(frame, ({ origin, data }) => {
    if (isSameOrigin(origin, POSTAL_SEARCH_URL)) onMessage(String(data));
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
