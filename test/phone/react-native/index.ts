// React Native's own native parts.
export { accessibility } from './accessibility';
export { animated } from './animated';
export { device } from './device';
export { dialogs } from './dialogs';
export { linking } from './linking';
export { modal } from './modal';
export { networking } from './networking';
export { permissions } from './permissions';
export { scrolling } from './scrolling';
export { statusBar } from './statusBar';
export { text } from './text';
export { textInput } from './textInput';

import './touches';
