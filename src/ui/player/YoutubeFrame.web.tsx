/*
 * Hosts the player page in an iframe. Commands call `run` directly on the frame's window, and
 * events arrive as JSON messages.
 */
import { useImperativeHandle, useRef } from 'react';
import { labels } from '../basic/labels';
import { useFrameMessages } from '../webview/useFrameMessages';
import type { YoutubeFrameProps, YoutubeHandle } from './YoutubeFrame.types';

/**
 * `run` is optional because the window exists before the page's script has defined it.
 */
type PlayerWindow = Window & Partial<YoutubeHandle>;

export function YoutubeFrame({ ref, page, onEvent }: YoutubeFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  useImperativeHandle(
    ref,
    () => ({
      run: (command, second) => {
        const player = frame.current?.contentWindow as PlayerWindow | null | undefined;
        // Until then a command is dropped; `YoutubeBox` repeats an early play on `ready`.
        player?.run?.(command, second);
      },
    }),
    [],
  );
  useFrameMessages(frame, ({ data }) => onEvent(JSON.parse(data)));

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
