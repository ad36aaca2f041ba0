import { types } from 'mobx-state-tree';

export const ProductStore = types.model('ProductStore');
