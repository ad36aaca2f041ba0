import { Platform } from 'react-native';

// On iPhones a sheet of the system, such as the photo picker, belongs to the app's window below it.
// If that closes first, iOS closes the sheet instead, and leaves the window: invisible, and above
// everything else. So whatever closes windows by itself waits for the sheet.

/** Milliseconds in which a sheet slides in, or away, which begins with its answer. */
const SLIDE = 600;

let open: symbol | undefined;
let openedAt = 0;
let waiting: (() => void)[] = [];

function noteClosed(): void {
  open = undefined;
  const acts = waiting;
  waiting = [];
  for (const act of acts) act();
}

/** Notes that a sheet is open until it has answered. */
export function inSystemSheet<Answer>(answer: Promise<Answer>): Promise<Answer> {
  if (Platform.OS !== 'ios') return answer;
  const sheet = Symbol('sheet');
  open = sheet;
  openedAt = performance.now();
  const end = () => setTimeout(() => open === sheet && noteClosed(), SLIDE);
  answer.then(end, end);
  return answer;
}

/**
 * Call it for each touch, with its time: while a sheet is open, none reaches the app. Some answer late,
 * or never, such as those that iOS refuses to open.
 */
export function noteTouch(time: number): void {
  if (open && time - openedAt > SLIDE) noteClosed();
}

/** Calls `act` once no such sheet is open, which usually means at once. */
export function afterSystemSheet(act: () => void): void {
  if (open) waiting.push(act);
  else act();
}
