import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { type ReactNode, useEffect, useState } from 'react';
import { useUnsavedInput } from '@/navigation/interruptions';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import type { AlertType } from '../../alert/Alert';
import { useLeaveAlert } from '../../alert/useLeaveAlert';
import type { Sending } from './useSending';

type LeaveQuestionOptions = {
  /** Whether there is unsaved input. */
  hasUnsavedInput: boolean;
  alertType: AlertType;
  /** The form's sending, which is paused while the question is open. */
  sending?: Pick<Sending, 'pause' | 'resume'>;
  /** The user has discarded the input. */
  onDiscard?: () => void;
  /**
   * Replaces leaving once the record has been created, while follow-up requests are running: it
   * leads to the record's page.
   */
  onLeaveAfterCreate?: () => void;
};

/**
 * Asks before unsaved input is lost, however the screen is left: by a button, back, a swipe, a link
 * or a tab. The screen renders `question` and calls `leaveWithoutAsking` once everything is saved.
 */
export function useLeaveQuestion({
  hasUnsavedInput,
  alertType,
  sending,
  onDiscard,
  onLeaveAfterCreate,
}: LeaveQuestionOptions): {
  question: ReactNode;
  leaveWithoutAsking: (go?: () => void) => void;
} {
  const navigation = useNavigation();
  const [pendingLeave, setPendingLeave] = useState<() => void>();
  const { question, ask } = useLeaveAlert({
    alertType,
    onStay: sending?.resume,
    onLeave: (action) => {
      onDiscard?.();
      setPendingLeave(() => () => navigation.dispatch(action));
    },
  });
  useUnsavedInput(hasUnsavedInput);
  usePreventRemove(hasUnsavedInput && !pendingLeave, ({ data }) => {
    if (onLeaveAfterCreate) return leaveWithoutAsking(onLeaveAfterCreate);
    sending?.pause();
    ask(data.action);
  });
  useEffect(() => {
    if (!pendingLeave) return;
    // Runs after the render that has switched `usePreventRemove` off.
    pendingLeave();
    setPendingLeave(undefined);
  }, [pendingLeave]);
  const leaveThis = useLeaveThis();
  const leaveWithoutAsking = (way?: () => void) => setPendingLeave(() => () => leaveThis(way));
  return { question, leaveWithoutAsking };
}
