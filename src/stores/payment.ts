import { types } from 'mobx-state-tree';

export const PaymentStore = types.model('PaymentStore');
