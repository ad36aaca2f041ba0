// Animated drawings: not shown, but they end.
import type { NativeLibrary } from '../library';
import { send } from '../react-native/views';

export const lottie: NativeLibrary = {
  views: {
    LottieAnimationView: {
      commands: {
        // The library also calls it for `autoPlay`.
        play: (view) => {
          if (view.props.loop) return;
          setTimeout(() => send(view, 'topAnimationFinish', { isCancelled: false }), 50);
        },
      },
    },
  },
};
