import {
  type NavigationAction,
  StackActions,
  useNavigation,
  useRoute,
} from '@react-navigation/native';
import { type ReactNode, useState } from 'react';
import { Alert, type AlertType } from './Alert';

type LeaveAlertOptions = {
  alertType: AlertType;
  onStay?: () => void;
  /** Called with the action that the alert has delayed. */
  onLeave: (action: NavigationAction) => void;
};

/** Asks before an action closes the surrounding screen, which renders `question`. */
export function useLeaveAlert({ alertType, onStay, onLeave }: LeaveAlertOptions): {
  question: ReactNode;
  ask: (action: NavigationAction) => void;
} {
  const navigation = useNavigation();
  const { key } = useRoute();
  const [delayed, setDelayed] = useState<NavigationAction>();
  const ask = (action: NavigationAction) => {
    // A page above may have asked for it: return to this one first, so that the user sees what the
    // question is about.
    const { routes = [], index = 0 } = navigation.getState() ?? {};
    const above = index - routes.findIndex((route) => route.key === key);
    if (above > 0) navigation.dispatch(StackActions.pop(above));
    setDelayed(withoutPages(action, above));
  };
  const stay = () => {
    setDelayed(undefined);
    onStay?.();
  };
  const question = delayed && (
    <Alert
      alertType={alertType}
      onRequestClose={stay}
      onCallback={(answer) => {
        if (answer === 0) return stay();
        setDelayed(undefined);
        onLeave(delayed);
      }}
    />
  );
  return { question, ask };
}

/** What is left of the action after the top `closed` pages have been closed. */
function withoutPages(action: NavigationAction, closed: number): NavigationAction {
  const { count } = (action.payload ?? {}) as { count?: number };
  return action.type === 'POP' && count
    ? { ...action, payload: { count: count - closed } }
    : action;
}
