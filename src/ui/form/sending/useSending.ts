import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, Keyboard } from 'react-native';
import { useRequest } from '@/stores/useRequest';
import { useAnimatedValue } from '../../motion/useAnimatedValue';
import { type FailureTexts, failureToast } from '../../toast/failureToast';
import { useToast } from '../../toast/ToastMessage';
import { type SendingSteps, startSending } from './sending';

export type Sending = {
  isSending: boolean;
  /** From 0 to 1. */
  progress: Animated.Value;
  /**
   * Runs the steps, refuses a second run meanwhile, and tells of a failure. Resolves with what the
   * steps return, or with nothing when they failed or the form was given up.
   */
  send: <Result>(run: (steps: SendingSteps) => Promise<Result>) => Promise<Result | undefined>;
  /** Lets the record wait until `resume`, while the user is asked whether to give it up. */
  pause: () => void;
  resume: () => void;
};

/**
 * Sends what a form holds: photos and videos first, then the record. Leaving the screen before the
 * record is on its way ends it.
 */
export function useSending(
  name: string,
  /** Words a failure, in place of "실패하였습니다". */
  textsFor?: (error: unknown) => FailureTexts,
): Sending {
  const requests = useRequest(name, 'write');
  const toast = useToast();
  const progress = useAnimatedValue(0);
  const [isSending, setIsSending] = useState(false);
  const current = useRef<ReturnType<typeof startSending>>(undefined);
  useEffect(() => () => current.current?.giveUp(), []);

  const moveTo = (toValue: number) =>
    Animated.timing(progress, {
      toValue,
      duration: 100,
      easing: Easing.ease,
      useNativeDriver: false,
    }).start();

  const send: Sending['send'] = async (run) => {
    if (current.current) return undefined;
    const sending = startSending(requests, moveTo);
    current.current = sending;
    progress.setValue(0);
    setIsSending(true);
    Keyboard.dismiss();
    // What the last try said would stand above what this one has done.
    toast.hideAll();
    try {
      return await run(sending.steps);
    } catch (error) {
      failureToast(toast, error, textsFor?.(error));
      return undefined;
    } finally {
      current.current = undefined;
      setIsSending(false);
    }
  };
  return {
    isSending,
    progress,
    send,
    pause: () => current.current?.pause(),
    resume: () => current.current?.resume(),
  };
}
