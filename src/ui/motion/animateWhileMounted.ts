/**
 * Cancels an animation when its element unmounts: browsers would continue it, and render each
 * frame.
 */
export function animateWhileMounted(
  element: Element | null,
  keyframes: Keyframe[],
  timing: KeyframeAnimationOptions,
  onFinish: (() => void) | null = null,
): () => void {
  const animation = element?.animate(keyframes, timing);
  if (animation) animation.onfinish = onFinish;
  return () => animation?.cancel();
}
