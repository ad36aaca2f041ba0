/*
 * Runs a page inside an iframe and connects it both ways: commands call a function on the frame's
 * window, and messages from that window reach onEvent as parsed JSON.
 */
import { useEffect, useImperativeHandle, useRef } from 'react';
import { useEvent } from '@/foundation/useEvent';
import { labels } from '../basic/labels';
import type { YoutubeFrameProps, YoutubeHandle } from './YoutubeFrame.types';

type PlayerWindow = Window & Partial<YoutubeHandle>;

export function YoutubeFrame({ ref, page, onEvent }: YoutubeFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const playerWindow = () => frame.current?.contentWindow as PlayerWindow | null | undefined;

  // biome-ignore lint/correctness/useExhaustiveDependencies: the window is looked up at each call
  useImperativeHandle(
    ref,
    () => ({ run: (command, second = 0) => playerWindow()?.run?.(command, second) }),
    [],
  );

  // The window also receives messages from other senders. Comparing the source first keeps them
  // away from JSON.parse, which throws on text that isn't JSON.
  const hear = useEvent(({ source, data }: MessageEvent) => {
    if (source === playerWindow()) onEvent(JSON.parse(data));
  });
  useEffect(() => {
    const listener = (message: MessageEvent) => hear(message);
    window.addEventListener('message', listener);
    return () => window.removeEventListener('message', listener);
  }, []);

  return (
    <iframe
      ref={frame}
      srcDoc={page}
      title={labels.video}
      allow="autoplay; encrypted-media; fullscreen"
      style={{ position: 'absolute', width: '100%', height: '100%', border: 0 }}
    />
  );
}
