import { useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useEvent } from '@/foundation/useEvent';

/**
 * Handler for a zoom view's `onUpdate`, which fires on every frame: reports each new scale once.
 */
export function useScaleReport(onChangeScale: (scale: number) => void) {
  const last = useSharedValue(1);
  // The zoom view keeps the first `onUpdate` that it gets.
  const report = useEvent(onChangeScale);
  return ({ scale }: { scale: number }) => {
    'worklet';
    if (scale === last.value) return;
    last.value = scale;
    scheduleOnRN(report, scale);
  };
}
