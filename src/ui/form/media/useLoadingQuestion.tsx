import { NavigationRouteContext } from '@react-navigation/native';
import { type ReactNode, useContext, useEffect, useState } from 'react';
import { useEvent } from '@/foundation/useEvent';
import { Question } from '../../alert/Question';

/** The pages that wait for picked photos or videos, by their route keys. */
const waiting = new Set<{ page?: string }>();

/** Marks the surrounding page as waiting for picked photos or videos while `isLoading`. */
export function useLoadingMark(isLoading: boolean): void {
  const page = useContext(NavigationRouteContext)?.key;
  useEffect(() => {
    if (!isLoading) return;
    const mark = { page };
    waiting.add(mark);
    return () => void waiting.delete(mark);
  }, [isLoading, page]);
}

/**
 * Asks before something is sent without the photos that its page still waits for, since they may
 * never arrive. Call the returned `send`, and render `question`.
 */
export function useLoadingQuestion(onSend: () => void): { send: () => void; question: ReactNode } {
  const page = useContext(NavigationRouteContext)?.key;
  const [isOpen, setIsOpen] = useState(false);
  // What has arrived until the answer is sent, too.
  const sendNow = useEvent(onSend);
  const send = useEvent(() => {
    if ([...waiting].some((mark) => mark.page === page)) setIsOpen(true);
    else sendNow();
  });
  return {
    send,
    question: isOpen && (
      <Question alertType="mediaLoading" onYes={sendNow} onClose={() => setIsOpen(false)} />
    ),
  };
}
