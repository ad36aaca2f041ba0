import type { NativeView, Props, ViewElement } from './react-native/views';

/** What a native library adds to the phone. */
export type NativeLibrary = {
  /** Its modules in React Native's registry, by name. `undefined`: the app is built without it. */
  modules?: Record<string, object | undefined>;
  /** Its modules in Expo's registry. */
  expoModules?: Record<string, object | undefined>;
  /** Its native views, by name. */
  views?: Record<string, ViewManager>;
};

export type ViewManager = {
  /** The element that shows the view: a `div`, unless this makes another. */
  create?: (props: Props) => ViewElement;
  /** A class of phone.css. */
  className?: string;
  /** Styles that only this kind of view has, above those that all have. */
  css?: (view: NativeView) => Record<string, string>;
  /** Shows what else only this kind of view has; runs after each change of `view.props`. */
  draw?: (view: NativeView) => void;
  /** Parts of a text or drawing: they have no place of their own, and `draw` shows all of them. */
  isPart?: boolean;
  /** The props that place it, if not its own; asked again when the screen has another size. */
  layout?: () => Props;
  /** The size of its content, for a view without children that are laid out. */
  measure?: (view: NativeView, maxWidth: number) => { width: number; height: number };
  /** After the view got its first place on the screen. */
  appeared?: (view: NativeView) => void;
  /** After each new place or size. */
  placed?: (view: NativeView) => void;
  /** After the children have changed. */
  arranged?: (view: NativeView) => void;
  removed?: (view: NativeView) => void;
  /** What the app can ask of the view (`Commands` of its codegen spec). */
  commands?: Record<string, (view: NativeView, ...args: never[]) => void>;
  /** Expo's views only: their own props, and their events as "topLoad". */
  expoProps?: string[];
  expoEvents?: string[];
};
