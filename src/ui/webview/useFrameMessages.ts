import { type RefObject, useEffect } from 'react';
import { useEvent } from '@/foundation/useEvent';

/** In browsers: listens to messages of this iframe only. */
export function useFrameMessages(
  frame: RefObject<HTMLIFrameElement | null>,
  onMessage: (message: MessageEvent) => void,
): void {
  const handleMessage = useEvent((message: MessageEvent) => {
    const page = frame.current?.contentWindow;
    if (page && message.source === page) onMessage(message);
  });
  useEffect(() => {
    window.addEventListener('message', handleMessage);
    return () => window.removeEventListener('message', handleMessage);
  }, []);
}
