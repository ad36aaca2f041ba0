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
   * Runs the steps and shows a toast if they fail; refuses a second run meanwhile. Resolves with
   * the steps' result, or with nothing if they failed or the form was closed.
   */
  send: <Result>(run: (steps: SendingSteps) => Promise<Result>) => Promise<Result | undefined>;
  /** Holds the record back until `resume`, while the user is asked whether to leave. */
  pause: () => void;
  resume: () => void;
};

/**
 * Sends a form: first photos and videos, then the record. Leaving the screen cancels it, unless the
 * record is already being sent.
 */
export function useSending(
  name: string,
  /** Texts for certain failures, instead of "실패하였습니다". */
  textsFor?: (error: unknown) => FailureTexts,
): Sending {
  const requests = useRequest(name, 'write');
  const toast = useToast();
  const progress = useAnimatedValue(0);
  const [isSending, setIsSending] = useState(false);
  const current = useRef<ReturnType<typeof startSending>>(undefined);
  useEffect(() => () => current.current?.cancel(), []);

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
    // Remove the toast of the last attempt.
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
