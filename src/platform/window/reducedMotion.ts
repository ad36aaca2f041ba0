import { AccessibilityInfo } from 'react-native';

let isReduced = false;
const set = (isAsked: boolean) => {
  isReduced = isAsked;
};
AccessibilityInfo.isReduceMotionEnabled().then(set, () => undefined);
AccessibilityInfo.addEventListener('reduceMotionChanged', set);

/** Whether the user has asked the system for fewer movements. */
export const isMotionReduced = () => isReduced;
