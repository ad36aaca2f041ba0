/*
 * Ties each modal's name to the types it is given and answers with, so opening code and content
 * can't disagree. `Modals` is the single table, the exported helper types look up one column of it
 * by name, and `modalContents` is built from a map with one set of content props per name. A new
 * modal starts as an entry in `Modals`.
 */
import type { PaymentParams } from '@/foundation/trade/paymentRequest';
import type { NavigationHandle } from '@/navigation/handle';
import type { PaymentResult } from '@/platform/payment/paymentGateway.types';
import type { Area, Banner, CrewChatRoom, DeliveryAddressBody, ProductData } from '@/records';
import type { ToastKey, ToastOptions } from '../toast/ToastMessage';
import { lazyContents } from '../window/lazyContents';

/**
 * With the default `never` for `Result`, `onCallback` can't be given a value, so such a modal can
 * only ask to be closed.
 */
type Modal<Props, Result = never, Closing = undefined> = {
  props: Props;
  result: Result;
  /** What the content may say when it asks to be closed. */
  closing: Closing;
};
type None = undefined;
type RecordTime = { recordHour: number; recordMinute: number; recordSecond: number };

/** What each modal is given, and what it answers. */
type Modals = {
  signupTooltip: Modal<None>;
  crewChatTooltip: Modal<None>;
  /** Asks to be closed with the banner's link when the banner was tapped. */
  frontBanner: Modal<{ banner: Banner; navigation: NavigationHandle }, never, string | undefined>;
  forceUpdate: Modal<{ navigation: NavigationHandle }>;
  /**
   * The answer is told apart by `type`: only 'update' carries `crewChatData`, so check `type`
   * before reading it.
   */
  crewChatMore: Modal<
    { crewChatData: Partial<CrewChatRoom> },
    /** Only what has changed. */
    { type: 'update'; crewChatData: Partial<CrewChatRoom> } | { type: 'leave' }
  >;
  payment: Modal<
    { productData?: Partial<ProductData>; paymentParams: PaymentParams },
    PaymentResult
  >;
  locationSetting: Modal<
    { screen?: string; isUpload?: boolean; tabIndex?: number },
    { location: Area; toastType: ToastKey; toastData: ToastOptions['data'] }
  >;
  searchDeliveryAddress: Modal<
    None,
    Pick<DeliveryAddressBody, 'zonecode' | 'jibun_address' | 'road_address'>
  >;
  feedPicker: Modal<RecordTime, RecordTime>;
};

export type ModalType = keyof Modals;
export type ModalProps<Type extends ModalType> = Modals[Type]['props'];
export type ModalResult<Type extends ModalType> = Modals[Type]['result'];
/**
 * `closing` is optional for every modal, so code that handles a close must accept undefined, even
 * from `frontBanner`.
 */
export type ModalContentProps<Type extends ModalType> = {
  props: ModalProps<Type>;
  onCallback: (result: ModalResult<Type>) => void;
  onRequestClose: (closing?: Modals[Type]['closing']) => void;
};

/**
 * Mapped over `ModalType`, so an entry added to `Modals` appears here by itself.
 */
export type ModalContents = { [Type in ModalType]: ModalContentProps<Type> };
export const modalContents = lazyContents<ModalContents>();
