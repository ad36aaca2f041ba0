import { AccessibilityInfo } from 'react-native';

let isReduced = false;
const set = (isOn: boolean) => {
  isReduced = isOn;
};
AccessibilityInfo.isReduceMotionEnabled().then(set, () => undefined);
AccessibilityInfo.addEventListener('reduceMotionChanged', set);

/** Whether "reduce motion" is on in the system's settings. */
export const isMotionReduced = () => isReduced;
