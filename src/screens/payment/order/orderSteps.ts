import {
  postPaymentsOrdersOrdernumberApprove,
  postPaymentsOrdersOrdernumberCancelAccept,
  postPaymentsOrdersOrdernumberCancelReject,
  postPaymentsOrdersOrdernumberConfirm,
} from '@/api/payments';
import type { OrderStatus } from '@/records';
import { completedStates } from './orderSections';

type Refusals = Readonly<Record<number, readonly number[]>>;

type Step = {
  name: string;
  send: typeof postPaymentsOrdersOrdernumberApprove;
  /** States in which the step is already done, whatever the response was. */
  reached: readonly OrderStatus[];
  /** Statuses and error codes which mean that this user can't take the step. */
  refusals: Refusals;
  /** Closes the page after such a refusal. */
  leavesWhenRefused?: boolean;
};

/** The steps that buyer and seller can take. Each one moves money or cancels the order. */
export const orderSteps = {
  approve: {
    name: 'postPaymentsOrdersOrdernumberApprove',
    send: postPaymentsOrdersOrdernumberApprove,
    reached: ['approved', ...completedStates],
    refusals: { 403: [25101, 25102, 25105], 404: [25103, 25104] },
  },
  confirm: {
    name: 'postPaymentsOrdersOrdernumberConfirm',
    send: postPaymentsOrdersOrdernumberConfirm,
    reached: completedStates,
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
    reached: ['ready', 'paid', 'approved', ...completedStates],
    refusals: { 403: [25503, 25507] },
    leavesWhenRefused: true,
  },
} as const satisfies Record<string, Step>;

export type OrderStep = keyof typeof orderSteps;
export const orderStep = (step: OrderStep): Step => orderSteps[step];
