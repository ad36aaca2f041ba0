import { useLeaveWith } from '@/navigation/useLeaveWith';

/** Closes a page that is about somebody, or that they have made, once the user blocks them. */
export const useLeaveBlocked = (userId?: number): void => useLeaveWith('blocked', userId);
