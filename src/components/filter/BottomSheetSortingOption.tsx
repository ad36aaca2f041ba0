import { observer } from 'mobx-react-lite';
import { strings } from '@/foundation/strings';
import { trackEvent } from '@/foundation/tracking/tracking';
import { useStore } from '@/stores/root';
import { OptionSheet } from '@/ui/sheet/OptionSheet';

type SortedScreen = 'product' | 'search' | 'feed' | 'crew' | 'profile';

function offers(screen: SortedScreen, query: string): boolean {
  if (screen === 'product') return true;
  if (screen === 'profile') return query !== 'recommendation';
  return query === 'latest' || query === 'popular';
}

type BottomSheetSortingOptionProps = {
  screen: SortedScreen;
  sortingQuery: string;
  /** Called with the chosen order, even if it hasn't changed. */
  onCallback?: (sortingQuery: string) => void;
  /** The sheet has closed, for whatever reason. */
  onDismiss?: () => void;
  isAutoRouteChangeClose?: boolean;
};

/** Lets the user choose the order of a list. */
export const BottomSheetSortingOption = observer(function BottomSheetSortingOption({
  screen,
  sortingQuery,
  onCallback,
  ...sheetProps
}: BottomSheetSortingOptionProps) {
  const { DataStore } = useStore();
  const press = (query: string) => {
    if (query !== sortingQuery) {
      trackEvent('sort', { palce: screen === 'product' ? 'store' : screen, type: query });
    }
    onCallback?.(query);
  };
  return (
    <OptionSheet
      {...sheetProps}
      options={DataStore.sortingOptionList
        .filter(({ query }) => offers(screen, query))
        .map(({ name, query }) => ({
          text: strings[name],
          isChosen: query === sortingQuery,
          onPress: () => press(query),
        }))}
    />
  );
});
