import {
  type EventArg,
  type NavigationAction,
  useNavigation,
  usePreventRemoveContext,
  useRoute,
} from '@react-navigation/native';
import { useEffect } from 'react';
import { useEvent } from '@/foundation/useEvent';
import { hasUnsavedInput } from '@/navigation/interruptions';
import { isMoveToTab } from '@/navigation/moves';
import { useLeaveAlert } from '../alert/useLeaveAlert';

type Removal = EventArg<'beforeRemove', true, { action: NavigationAction }>;

/**
 * Asks before a move to a tab, which closes all pages above the tabs, discards the surrounding
 * page's unsaved input. Forms ask by `useLeaveQuestion`, however they are left.
 */
export function TabMoveQuestion() {
  const navigation = useNavigation();
  const { key } = useRoute();
  const { preventedRoutes } = usePreventRemoveContext();
  const { question, ask } = useLeaveAlert({
    alertType: 'pageLeave',
    onLeave: (action) => navigation.dispatch(action),
  });
  const guard = useEvent((removal: Removal) => {
    const { action } = removal.data;
    if (preventedRoutes[key] || !isMoveToTab(action) || !hasUnsavedInput(key)) return;
    removal.preventDefault();
    ask(action);
  });
  useEffect(() => navigation.addListener('beforeRemove', guard), [navigation]);
  return question;
}
