import { type NavigationAction, useNavigation, usePreventRemove } from '@react-navigation/native';
import { type ReactNode, useEffect, useState } from 'react';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import { Alert, type AlertType } from '../alert/Alert';

type LeaveQuestionOptions = {
  /** Whether something would be lost. */
  isAsked: boolean;
  alertType: AlertType;
  /** What was entered is given up. */
  onGiveUp?: () => void;
};

/**
 * Asks before a form is lost, by whatever way its screen is left: a button, the way back, a swipe, a
 * link or a tab. The screen draws the question, and leaves by `leaveFreely` once all is saved.
 */
export function useLeaveQuestion({ isAsked, alertType, onGiveUp }: LeaveQuestionOptions): {
  question: ReactNode;
  leaveFreely: (go?: () => void) => void;
} {
  const navigation = useNavigation();
  const [stopped, setStopped] = useState<NavigationAction>();
  const [go, setGo] = useState<() => void>();
  usePreventRemove(isAsked && !go, ({ data }) => setStopped(data.action));
  useEffect(() => {
    if (!go) return;
    // Only now does nothing hold the screen any more.
    go();
    setGo(undefined);
  }, [go]);
  const leaveThis = useLeaveThis();
  const leaveFreely = (way?: () => void) => setGo(() => () => leaveThis(way));

  const question = stopped && (
    <Alert
      alertType={alertType}
      onRequestClose={() => setStopped(undefined)}
      onCallback={(answer) => {
        setStopped(undefined);
        if (answer === 0) return;
        onGiveUp?.();
        setGo(() => () => navigation.dispatch(stopped));
      }}
    />
  );
  return { question, leaveFreely };
}
