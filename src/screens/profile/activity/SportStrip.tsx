import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { strings } from '@/foundation/strings';
import { useStore } from '@/stores/root';
import { SideScroll } from '@/ui/basic/SideScroll';
import { useTabStrip } from '@/ui/list/useTabStrip';
import { ALL_SPORTS } from '../page/profileView';
import { FeedActivityFilterListItem } from './FeedActivityFilterListItem';

/** All sports together, or one of them. The chosen one is in sight, wherever somebody comes from. */
export const SportStrip = observer(function SportStrip({
  sport,
  onChoose,
}: {
  sport: number;
  onChoose: (sport: number) => void;
}) {
  const { sportTypeList } = useStore().DataStore;
  const sports = [{ id: ALL_SPORTS, name: strings.total, image: undefined }, ...sportTypeList];
  const strip = useTabStrip(
    sports.map(({ id }) => id),
    sport,
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: when another one is chosen
  useEffect(() => strip.reveal(sport), [sport]);
  return (
    <SideScroll
      ref={strip.scroller}
      accessibilityRole="radiogroup"
      contentContainerStyle={styles.sports}
      scrollEventThrottle={16}
      onLayout={({ nativeEvent }) => strip.setView({ width: nativeEvent.layout.width })}
      onScroll={({ nativeEvent }) => strip.setView({ x: nativeEvent.contentOffset.x })}
    >
      {sports.map(({ id, name, image }) => (
        <FeedActivityFilterListItem
          key={id}
          isOn={id === sport}
          text={name}
          image={image?.url}
          props={{
            onLayout: ({ nativeEvent }) => strip.keepPlace(id, nativeEvent.layout),
            onPress: () => onChoose(id),
          }}
        />
      ))}
    </SideScroll>
  );
});

const styles = StyleSheet.create({ sports: { gap: 12, paddingHorizontal: 20 } });
