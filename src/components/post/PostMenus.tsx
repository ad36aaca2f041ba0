import { strings } from '@/foundation/strings';
import { orderState } from '@/foundation/trade/orderStates';
import type { FeedData, ProductData } from '@/records';
import { OptionSheet, type OptionSheetProps } from '@/ui/sheet/OptionSheet';

type MenuProps<Code> = Omit<OptionSheetProps, 'options'> & { onCallback?: (code: Code) => void };

type BottomSheetPostMoreProps = MenuProps<0 | 1 | 2> & {
  /** A post of the community, not a product. */
  isFeed?: boolean;
  productData?: Partial<ProductData>;
};

/** What the owner can do with a product or a post: 0 pull it up, 1 edit, 2 delete. */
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

/** What everybody else can do: 0 report it, 1 never see it again. */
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
  /** On the post's own page, where nothing is pinned. */
  isCrewDetail?: boolean;
  isCrewOwner: boolean;
  crewFeedData?: Partial<FeedData>;
};

/** What can be done with a crew's post: 0 pin or unpin it, 1 report, 2 edit, 3 delete. */
export function BottomSheetCrewFeedMore({
  isCrewDetail = false,
  isCrewOwner,
  crewFeedData,
  onCallback,
  ...sheetProps
}: BottomSheetCrewFeedMoreProps) {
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
