/*
 * Defines three option sheets for posts and products, differing in who opens them. Each reports a
 * choice to onCallback as a number and does nothing else, so the caller carries out the action.
 * The numbers are specific to a menu: 1 means edit, hide or report, depending on the sheet.
 * Entries that don't apply are passed as false, and the codes don't shift when one is left out.
 */
import { strings } from '@/foundation/strings';
import { orderState } from '@/foundation/trade/orderStates';
import type { FeedData, ProductData } from '@/records';
import { OptionSheet, type OptionSheetProps } from '@/ui/sheet/OptionSheet';

/**
 * Code limits each menu's callback to the numbers that menu can send.
 */
type MenuProps<Code> = Omit<OptionSheetProps, 'options'> & { onCallback?: (code: Code) => void };

type BottomSheetPostMoreProps = MenuProps<0 | 1 | 2> & {
  /** For a community post instead of a product. */
  isFeed?: boolean;
  productData?: Partial<ProductData>;
};

/** The owner's menu for a product or post: 0 pull up, 1 edit, 2 delete. */
export function BottomSheetPostMore({
  isFeed = false,
  productData,
  onCallback,
  ...sheetProps
}: BottomSheetPostMoreProps) {
  const remove = {
    text: strings.post_delete,
    question: { alertType: isFeed ? 'deleteRestContents' : 'deleteProuctPost' } as const,
    onPress: () => onCallback?.(2),
  };
  // Takes the place of the delete entry while the order is in payment. It has no onPress, so code
  // 2 can't reach the caller, and its question comes without a cancel button.
  const refusal = {
    text: strings.post_delete,
    question: { alertType: 'productPaymentProgressBlockDelete', isShowBtnCancel: false } as const,
  };
  return (
    <OptionSheet
      {...sheetProps}
      options={[
        !isFeed && { text: strings.pulling_up, onPress: () => onCallback?.(0) },
        { text: strings.post_edit, onPress: () => onCallback?.(1) },
        orderState(productData?.order).isInPayment ? refusal : remove,
      ]}
    />
  );
}

/** The menu for everybody else: 0 report, 1 hide. */
export function BottomSheetPostReport({ onCallback, ...sheetProps }: MenuProps<0 | 1>) {
  return (
    <OptionSheet
      {...sheetProps}
      options={[
        { text: strings.report_post_long, onPress: () => onCallback?.(0) },
        {
          text: strings.report_post_hide,
          question: { alertType: 'postHide' },
          onPress: () => onCallback?.(1),
        },
      ]}
    />
  );
}

type BottomSheetCrewFeedMoreProps = MenuProps<0 | 1 | 2 | 3> & {
  /** On the post's own page, which offers no pinning. */
  isCrewDetail?: boolean;
  isCrewOwner: boolean;
  crewFeedData?: Partial<FeedData>;
};

/** The menu for a crew's post: 0 pin or unpin, 1 report, 2 edit, 3 delete. */
export function BottomSheetCrewFeedMore({
  isCrewDetail = false,
  isCrewOwner,
  crewFeedData,
  onCallback,
  ...sheetProps
}: BottomSheetCrewFeedMoreProps) {
  // Without post data, the post counts as somebody else's and as unpinned. In a crew's list, an
  // owner who didn't write the post gets pin, report and delete; a writer who isn't the owner gets
  // edit and delete; anybody else only gets report.
  const { is_writer = false, is_pinned } = crewFeedData ?? {};
  return (
    <OptionSheet
      {...sheetProps}
      options={[
        !isCrewDetail &&
          isCrewOwner && {
            text: is_pinned ? strings.unpin : strings.pin,
            onPress: () => onCallback?.(0),
          },
        !is_writer && { text: strings.crew_post_report, onPress: () => onCallback?.(1) },
        is_writer && { text: strings.crew_post_edit, onPress: () => onCallback?.(2) },
        (isCrewOwner || is_writer) && {
          text: strings.crew_post_delete,
          question: { alertType: 'deleteCrewPost' },
          onPress: () => onCallback?.(3),
        },
      ]}
    />
  );
}
