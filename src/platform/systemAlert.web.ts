export function showSystemAlert(title: string, message: string): void {
  window.alert(`${title}\n${message}`);
}
