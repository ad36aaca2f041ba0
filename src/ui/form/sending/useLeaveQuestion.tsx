import { type NavigationAction, useNavigation, usePreventRemove } from '@react-navigation/native';
import { type ReactNode, useEffect, useState } from 'react';
import { useUnsavedInput } from '@/navigation/interruptions';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import { Alert, type AlertType } from '../../alert/Alert';
import type { Sending } from './useSending';

type LeaveQuestionOptions = {
  /** Whether something would be lost. */
  isAsked: boolean;
  alertType: AlertType;
  /** Sends the form. Once that can't be stopped, it may still fail, and the form be needed again. */
  sending?: Pick<Sending, 'pause' | 'resume'>;
  /** What was entered is given up. */
  onGiveUp?: () => void;
  /** Where every way out leads once the record stands, while something still follows from it. */
  onward?: () => void;
};

/**
 * Asks before a form is lost, by whatever way its screen is left: a button, the way back, a swipe, a
 * link or a tab. The screen draws the question, and leaves by `leaveFreely` once all is saved.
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
    // Only now does nothing hold the screen any more.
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
