import { type NavigationAction, useNavigation, usePreventRemove } from '@react-navigation/native';
import { type ReactNode, useEffect, useState } from 'react';
import { useUnsavedInput } from '@/navigation/interruptions';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import { Alert, type AlertType } from '../../alert/Alert';
import type { Sending } from './useSending';

type LeaveQuestionOptions = {
  /** Whether there is unsaved input. */
  isAsked: boolean;
  alertType: AlertType;
  /** The form's sending, which is paused while the question is open. */
  sending?: Pick<Sending, 'pause' | 'resume'>;
  /** The user has discarded the input. */
  onGiveUp?: () => void;
  /**
   * Replaces leaving once the record has been created, while follow-up requests are running: it
   * leads to the record's page.
   */
  onward?: () => void;
};

/**
 * Asks before unsaved input is lost, however the screen is left: by a button, back, a swipe, a link
 * or a tab. The screen renders `question` and calls `leaveFreely` once everything is saved.
 */
export function useLeaveQuestion({
  isAsked,
  alertType,
  sending,
  onGiveUp,
  onward,
}: LeaveQuestionOptions): {
  question: ReactNode;
  leaveFreely: (go?: () => void) => void;
} {
  const navigation = useNavigation();
  const [stopped, setStopped] = useState<NavigationAction>();
  const [go, setGo] = useState<() => void>();
  const leaveBy = (action: NavigationAction) => setGo(() => () => navigation.dispatch(action));
  useUnsavedInput(isAsked);
  usePreventRemove(isAsked && !go, ({ data }) => {
    if (onward) return leaveFreely(onward);
    sending?.pause();
    setStopped(data.action);
  });
  useEffect(() => {
    if (!go) return;
    // Leave after the render in which the screen is no longer held.
    go();
    setGo(undefined);
  }, [go]);
  const leaveThis = useLeaveThis();
  const leaveFreely = (way?: () => void) => setGo(() => () => leaveThis(way));

  const stay = () => {
    setStopped(undefined);
    sending?.resume();
  };
  const question = stopped && (
    <Alert
      alertType={alertType}
      onRequestClose={stay}
      onCallback={(answer) => {
        if (answer === 0) return stay();
        setStopped(undefined);
        onGiveUp?.();
        leaveBy(stopped);
      }}
    />
  );
  return { question, leaveFreely };
}
