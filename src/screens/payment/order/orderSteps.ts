import {
  postPaymentsOrdersOrdernumberApprove,
  postPaymentsOrdersOrdernumberCancelAccept,
  postPaymentsOrdersOrdernumberCancelReject,
  postPaymentsOrdersOrdernumberConfirm,
} from '@/api/payments';
import type { OrderStatus } from '@/records';
import { complete } from './orderSections';

type Refusals = Readonly<Record<number, readonly number[]>>;

type Step = {
  name: string;
  send: typeof postPaymentsOrdersOrdernumberApprove;
  /** Where it leads: an order that stands there needs it no more, whatever the answer was. */
  reached: readonly OrderStatus[];
  /** By status, the codes that say that it isn't this user's to do. */
  refusals: Refusals;
  /** Then there is nothing left to do here. */
  leavesWhenRefused?: boolean;
};

/** What one side does about an order. Each moves money, or lets it go. */
export const orderSteps = {
  approve: {
    name: 'postPaymentsOrdersOrdernumberApprove',
    send: postPaymentsOrdersOrdernumberApprove,
    reached: ['approved', ...complete],
    refusals: { 403: [25101, 25102, 25105], 404: [25103, 25104] },
  },
  confirm: {
    name: 'postPaymentsOrdersOrdernumberConfirm',
    send: postPaymentsOrdersOrdernumberConfirm,
    reached: complete,
    refusals: { 403: [25101, 25202, 25105], 404: [25103, 25201] },
  },
  acceptCancel: {
    name: 'postPaymentsOrdersOrdernumberCancelAccept',
    send: postPaymentsOrdersOrdernumberCancelAccept,
    reached: ['cancelled', 'cancel_unpaid', 'refund_pending', 'refunded'],
    refusals: { 403: [25503] },
    leavesWhenRefused: true,
  },
  rejectCancel: {
    name: 'postPaymentsOrdersOrdernumberCancelReject',
    send: postPaymentsOrdersOrdernumberCancelReject,
    reached: ['ready', 'paid', 'approved'],
    refusals: { 403: [25503, 25507] },
    leavesWhenRefused: true,
  },
} as const satisfies Record<string, Step>;

export type OrderStep = keyof typeof orderSteps;
export const orderStep = (step: OrderStep): Step => orderSteps[step];
