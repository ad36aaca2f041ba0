// What the app's thread and the page send each other.
export type Props = Record<string, unknown>;
export type Frame = [x: number, y: number, width: number, height: number];
export type Change =
  | { do: 'create'; tag: number; kind: string; props: Props }
  | { do: 'update'; tag: number; props: Props }
  | { do: 'place'; tag: number; frame: Frame }
  | { do: 'children'; tag: number; children: number[] }
  | { do: 'remove'; tag: number };

export type ToPage =
  | { type: 'changes'; changes: Change[] }
  | { type: 'command'; tag: number; name: string; args: unknown[] }
  | { type: 'store'; key: string; value: string | null }
  | { type: 'call'; id: number; name: string; args: unknown[] };

export type System = 'android' | 'ios';
export type Insets = { top: number; right: number; bottom: number; left: number };
export type Start = {
  system: System;
  values: object;
  stored: Record<string, string>;
  search: string;
  width: number;
  height: number;
  /** The system's text size: 1 is the usual one. */
  fontScale: number;
  insets: Insets;
};
export type ToThread =
  /** An event of a view. */
  | { type: 'view'; tag: number; name: string; details: object }
  /** An event of the phone, for `RCTDeviceEventEmitter` or an Expo module. */
  | { type: 'device'; name: string; body: unknown; module?: string }
  | { type: 'scrolled'; tag: number; x: number; y: number }
  /** Lets time pass for the app. */
  | { type: 'later'; time: number }
  | { type: 'answer'; id: number; value?: unknown; error?: string };
