// Types only: every layer of the app and the local service may import them.
export type * from './account';
export type * from './chat';
export type * from './common';
export type * from './configuration';
export type * from './crew';
export type * from './media';
export type * from './order';
export type * from './place';
export type * from './post';
export type * from './product';
export type * from './review';
export type * from './search';
export type * from './socket';
