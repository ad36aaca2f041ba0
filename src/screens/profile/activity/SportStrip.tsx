/*
 * Shows a radio group of sport chips, led by one for all sports. The selection belongs to the
 * parent, which passes it in as sport and hears of presses through onChoose. The list is read from
 * the DataStore inside an observer.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { strings } from '@/foundation/strings';
import { useStore } from '@/stores/root';
import { TabStripScroll } from '@/ui/list/TabStripScroll';
import { useTabStrip } from '@/ui/list/useTabStrip';
import { ALL_SPORTS } from '../page/profileView';
import { FeedActivityFilterListItem } from './FeedActivityFilterListItem';

/** Filters by one sport, or shows all. The strip starts at the selected one. */
export const SportStrip = observer(function SportStrip({
  sport,
  onChoose,
}: {
  /**
   * The id of a sport, or ALL_SPORTS.
   */
  sport: number;
  onChoose: (sport: number) => void;
}) {
  const { sportTypeList } = useStore().DataStore;
  const sports = [{ id: ALL_SPORTS, name: strings.total, image: undefined }, ...sportTypeList];
  // Gets the ids in the order in which the chips are drawn.
  const strip = useTabStrip(
    sports.map(({ id }) => id),
    sport,
  );
  return (
    <TabStripScroll
      strip={strip}
      accessibilityRole="radiogroup"
      contentContainerStyle={styles.sports}
    >
      {sports.map(({ id, name, image }) => (
        <FeedActivityFilterListItem
          key={id}
          isOn={id === sport}
          text={name}
          image={image?.url}
          props={{
            // Has to use the id that was given to useTabStrip, so that the layout is matched to
            // the right chip.
            onLayout: ({ nativeEvent }) => strip.setTabLayout(id, nativeEvent.layout),
            onPress: () => onChoose(id),
          }}
        />
      ))}
    </TabStripScroll>
  );
});

const styles = StyleSheet.create({ sports: { gap: 12, paddingHorizontal: 20 } });
