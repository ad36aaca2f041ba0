/*
 * Ties each sheet's name to the props it takes and the result it answers with. The exported types
 * are all derived from the one table `Sheets`, so an entry changed there changes what its content
 * receives and may pass to `onCallback`.
 */
import type { FilterResult, FilterSheetProps } from '@/foundation/filterState';
import type { CodeName, CrewChatRoom, UserProfile } from '@/records';
import type { PhoneCarrier } from '@/stores/data/options';
import { lazyContents } from '../window/lazyContents';

type Sheet<Props, Result> = { props: Props; result: Result };
type None = undefined;

/** What each sheet is given, and what it answers. */
type Sheets = {
  /**
   * `never` leaves `onCallback` without a valid argument: this sheet has no answer to give.
   */
  uploadGuide: Sheet<None, never>;
  deactivateReason: Sheet<None, number>;
  miniProfile: Sheet<
    { isOwner: boolean; profileData: UserProfile; crewChatData?: Partial<CrewChatRoom> },
    { type: 'removeMember'; userId: number } | None
  >;
  reviewMore: Sheet<None, 0>;
  paymentCardList: Sheet<None, CodeName>;
  paymentCardQuotaList: Sheet<{ selectedPaymentCardQuota?: number }, number>;
  paymentBankList: Sheet<{ isVirtualBankList?: boolean } | None, CodeName>;
  paymentCancelReason: Sheet<{ isSeller: boolean }, number>;
  /** 0 send with the transfer app, 1 copy the account. */
  paymentSendMoney: Sheet<None, 0 | 1>;
  phoneCarrierList: Sheet<None, PhoneCarrier>;
  filteringOption: Sheet<FilterSheetProps, FilterResult>;
};

export type SheetType = keyof Sheets;
export type SheetProps<Type extends SheetType> = Sheets[Type]['props'];
export type SheetResult<Type extends SheetType> = Sheets[Type]['result'];
export type SheetContentProps<Type extends SheetType> = {
  props: SheetProps<Type>;
  onCallback: (result: SheetResult<Type>) => void;
};

/**
 * Mapped per name, so that props and result stay paired: `paymentSendMoney` gets an `onCallback`
 * that accepts only 0 or 1.
 */
export type SheetContents = { [Type in SheetType]: SheetContentProps<Type> };
export const sheetContents = lazyContents<SheetContents>();
