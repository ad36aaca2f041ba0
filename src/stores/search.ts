import { types } from 'mobx-state-tree';

export const SearchStore = types.model('SearchStore');
