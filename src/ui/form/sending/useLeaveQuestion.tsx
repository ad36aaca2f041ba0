import {
  type NavigationAction,
  StackActions,
  useNavigation,
  usePreventRemove,
  useRoute,
} from '@react-navigation/native';
import { type ReactNode, useEffect, useState } from 'react';
import { useUnsavedInput } from '@/navigation/interruptions';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import { Alert, type AlertType } from '../../alert/Alert';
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
  const { key } = useRoute();
  const [blockedAction, setBlockedAction] = useState<NavigationAction>();
  const [pendingLeave, setPendingLeave] = useState<() => void>();
  useUnsavedInput(hasUnsavedInput, true);
  usePreventRemove(hasUnsavedInput && !pendingLeave, ({ data }) => {
    if (onLeaveAfterCreate) return leaveWithoutAsking(onLeaveAfterCreate);
    sending?.pause();
    // A page above may have asked for it: return to the form first, so that the user sees what the
    // question is about.
    const { routes = [], index = 0 } = navigation.getState() ?? {};
    const above = index - routes.findIndex((route) => route.key === key);
    if (above > 0) navigation.dispatch(StackActions.pop(above));
    setBlockedAction(withoutPages(data.action, above));
  });
  useEffect(() => {
    if (!pendingLeave) return;
    // Runs after the render that has switched `usePreventRemove` off.
    pendingLeave();
    setPendingLeave(undefined);
  }, [pendingLeave]);
  const leaveThis = useLeaveThis();
  const leaveWithoutAsking = (way?: () => void) => setPendingLeave(() => () => leaveThis(way));

  const stay = () => {
    setBlockedAction(undefined);
    sending?.resume();
  };
  const question = blockedAction && (
    <Alert
      alertType={alertType}
      onRequestClose={stay}
      onCallback={(answer) => {
        if (answer === 0) return stay();
        setBlockedAction(undefined);
        onDiscard?.();
        setPendingLeave(() => () => navigation.dispatch(blockedAction));
      }}
    />
  );
  return { question, leaveWithoutAsking };
}

/** What is left of the action after the top `closed` pages have been closed. */
function withoutPages(action: NavigationAction, closed: number): NavigationAction {
  const { count } = (action.payload ?? {}) as { count?: number };
  return action.type === 'POP' && count
    ? { ...action, payload: { count: count - closed } }
    : action;
}
