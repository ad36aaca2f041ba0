import { useRef } from 'react';
import { strings } from '@/foundation/strings';
import type { PostalSearchProps } from './PostalSearch.types';
import { postalPage } from './postalPage';
import { useFrameMessages } from './useFrameMessages';

export function PostalSearch({ onMessage }: PostalSearchProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  useFrameMessages(frame, ({ data }) => onMessage(String(data)));
  return (
    <iframe
      ref={frame}
      srcDoc={postalPage}
      title={strings.address}
      style={{ width: '100%', height: '100%', border: 0 }}
    />
  );
}
