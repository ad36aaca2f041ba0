import { types } from 'mobx-state-tree';

export const MessageStore = types.model('MessageStore');
