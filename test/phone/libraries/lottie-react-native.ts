// Animated drawings: not shown, but they end.
import type { NativeLibrary } from '../library';
import { send } from '../react-native/views';

export const lottie: NativeLibrary = {
  views: {
    LottieAnimationView: {
      appeared: (view) => {
        if (!view.props.loop)
          setTimeout(() => send(view, 'topAnimationFinish', { isCancelled: false }), 50);
      },
    },
  },
};
