import { memo, type Ref, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import { useEvent } from '@/foundation/useEvent';
import { animateWhileThere } from './animateWhileThere';
import { drawLayer, type Layer, type Picture } from './stillLayer';
import type { AnimationData, VectorAnimationProps } from './VectorAnimation.types';

const aspects = { contain: 'xMidYMid meet', cover: 'xMidYMid slice' };
const fading: Keyframe[] = [{ opacity: 0 }, { opacity: 1, offset: 0.7 }, { opacity: 1 }];

/**
 * Phones play an animation beside the app's own work. A browser would redraw the page for each
 * picture of it: there its last one comes up, which takes as long.
 */
export function VectorAnimation({
  animation,
  isLooping = false,
  resizeMode = 'contain',
  style,
  onFinish,
  ref,
}: VectorAnimationProps) {
  const drawing = useRef<HTMLDivElement>(null);
  const finish = useEvent(() => onFinish?.());
  const play = () => {
    for (const part of drawing.current?.getAnimations({ subtree: true }) ?? []) {
      part.currentTime = 0;
      part.play();
    }
  };
  useImperativeHandle(ref, () => ({ play }));
  const aspect = aspects[resizeMode];
  return (
    <View style={style}>
      <Drawing ref={drawing} {...{ animation, isLooping, aspect, finish }} />
    </View>
  );
}

type DrawingProps = {
  animation: AnimationData;
  isLooping: boolean;
  aspect: string;
  finish: () => void;
  ref: Ref<HTMLDivElement>;
};

/** Drawn once: it begins to move when it is there. */
const Drawing = memo(function Drawing({ animation, isLooping, aspect, finish, ref }: DrawingProps) {
  const { fr, ip, op, w, h, assets, layers } = animation;
  const timing: KeyframeAnimationOptions = {
    duration: ((op - ip) / fr) * 1000,
    iterations: isLooping ? Number.POSITIVE_INFINITY : 1,
    fill: 'both',
  };
  const begin = (element: Element | null) => animateWhileThere(element, fading, timing, finish);
  return (
    <div ref={ref} style={{ width: '100%', height: '100%' }}>
      <svg
        ref={begin}
        aria-hidden
        width="100%"
        height="100%"
        viewBox={`0 0 ${w} ${h}`}
        preserveAspectRatio={aspect}
      >
        {(layers as Layer[]).map((layer) => drawLayer(layer, assets as Picture[])).reverse()}
      </svg>
    </div>
  );
});
