/** A browser goes on animating an element that has been taken away, and draws each frame for it. */
export function animateWhileThere(
  element: Element | null,
  keyframes: Keyframe[],
  timing: KeyframeAnimationOptions,
  onFinish: (() => void) | null = null,
): () => void {
  const animation = element?.animate(keyframes, timing);
  if (animation) animation.onfinish = onFinish;
  return () => animation?.cancel();
}
