/*
 * Shows the postal address search in an iframe and passes on what it posts to the window.
 */
import { useEffect, useRef } from 'react';
import { POSTAL_SEARCH_URL } from '@/foundation/config';
import { strings } from '@/foundation/strings';
import { useEvent } from '@/foundation/useEvent';
import { parseWebAddress } from '@/navigation/webAddress';
import type { PostalSearchProps } from './PostalSearch.types';

export function PostalSearch({ onMessage }: Pick<PostalSearchProps, 'onMessage'>) {
  const frame = useRef<HTMLIFrameElement>(null);
  const hear = useEvent(({ source, origin, data }: MessageEvent) => {
    // Other frames and scripts post to this window too, so both the sender and its origin must
    // match. An address without a readable origin lets no message through.
    const isFromPage =
      source === frame.current?.contentWindow &&
      origin === parseWebAddress(POSTAL_SEARCH_URL)?.origin;
    if (isFromPage) onMessage(String(data));
  });
  // Added once per mount; removal needs the same function object, hence the constant.
  useEffect(() => {
    const listener = (message: MessageEvent) => hear(message);
    window.addEventListener('message', listener);
    return () => window.removeEventListener('message', listener);
  }, []);
  return (
    <iframe
      ref={frame}
      src={POSTAL_SEARCH_URL}
      title={strings.address}
      style={{ width: '100%', height: '100%', border: 0 }}
    />
  );
}
