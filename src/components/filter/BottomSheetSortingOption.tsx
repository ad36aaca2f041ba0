import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/foundation/strings';
import { trackEvent } from '@/foundation/tracking/tracking';
import { useStore } from '@/stores/root';
import { CustomText } from '../basic/CustomText';
import { Icon } from '../basic/Icon';
import { Pressable } from '../basic/Pressable';
import { typeScale } from '../basic/typeScale';
import { GestureSheet, type SheetHandle } from '../sheet/GestureSheet';

type SortedScreen = 'product' | 'search' | 'feed' | 'crew' | 'profile';

/** What reports call the lists. */
const places: Record<SortedScreen, string> = {
  product: 'store',
  search: 'search',
  feed: 'feed',
  crew: 'crew',
  profile: 'profile',
};

function offers(screen: SortedScreen, query: string): boolean {
  if (screen === 'product') return true;
  if (screen === 'profile') return query !== 'recommendation';
  return query === 'latest' || query === 'popular';
}

export type BottomSheetSortingOptionProps = {
  screen: SortedScreen;
  sortingQuery: string;
  /** Gets the chosen order, also when it is the one in force. */
  onCallback?: (sortingQuery: string) => void;
  /** The sheet has closed, whatever closed it. */
  onDismiss?: () => void;
  isAutoRouteChangeClose?: boolean;
};

/** Asks for the order of a list. */
export const BottomSheetSortingOption = observer(function BottomSheetSortingOption({
  screen,
  sortingQuery,
  onCallback,
  ...sheetProps
}: BottomSheetSortingOptionProps) {
  const { DataStore } = useStore();
  const sheet = useRef<SheetHandle>(null);
  const press = (query: string) => {
    if (query !== sortingQuery) trackEvent('sort', { palce: places[screen], type: query });
    sheet.current?.close();
    onCallback?.(query);
  };
  return (
    <GestureSheet ref={sheet} {...sheetProps}>
      <View accessibilityRole="radiogroup" style={styles.list}>
        {DataStore.sortingOptionList
          .filter(({ query }) => offers(screen, query))
          .map(({ name, query }) => {
            const isOn = query === sortingQuery;
            return (
              <Pressable
                key={query}
                accessibilityRole="radio"
                aria-checked={isOn}
                style={styles.option}
                onPress={() => press(query)}
              >
                <CustomText fontWeight={isOn ? 'bold' : 'regular'} style={styles.text}>
                  {strings[name]}
                </CustomText>
                {isOn && <Icon name="check" size={28} />}
              </Pressable>
            );
          })}
      </View>
    </GestureSheet>
  );
});

const styles = StyleSheet.create({
  list: { paddingBottom: 10 },
  option: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 20,
  },
  text: { ...typeScale.title },
});
