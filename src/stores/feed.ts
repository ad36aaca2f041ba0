import { types } from 'mobx-state-tree';

export const FeedStore = types.model('FeedStore');
