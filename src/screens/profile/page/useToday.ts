import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { useAppForeground } from '@/stores/useAppForeground';
import { dayOf, dayText } from '../activity/calendar';

/** The current date, updated when the screen gets the focus, since it may stay open for weeks. */
export function useToday() {
  const [today, setToday] = useState(() => dayOf(new Date()));
  const update = useCallback(() => {
    const now = dayOf(new Date());
    setToday((last) => (dayText(last) === dayText(now) ? last : now));
  }, []);
  useFocusEffect(update);
  useAppForeground(update);
  return today;
}
