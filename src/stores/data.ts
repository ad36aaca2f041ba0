import { types } from 'mobx-state-tree';

export const DataStore = types.model('DataStore');
