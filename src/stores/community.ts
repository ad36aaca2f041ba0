import { types } from 'mobx-state-tree';

export const CommunityStore = types.model('CommunityStore');
