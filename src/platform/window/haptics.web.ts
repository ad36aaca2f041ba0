export function lightTap(): void {
  navigator.vibrate?.(10);
}
