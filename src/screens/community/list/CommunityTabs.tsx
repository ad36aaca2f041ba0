/*
 * Draws the bar with a text tab for each kind of content and a button for the map. It holds no
 * state: presses go to the callbacks, and the result comes back through the props.
 */
import { StyleSheet, View } from 'react-native';
import { strings } from '@/foundation/strings';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { TextTab } from '@/ui/basic/TextTab';
import { typeScale } from '@/ui/basic/typeScale';
import { type CommunityTab, communityTabs } from './communityState';

/**
 * The Record type demands a title for each tab, so a new entry in communityTabs doesn't compile
 * until it has one here.
 */
const titles: Record<CommunityTab, string> = { posts: strings.discovery, crews: strings.crew };

type CommunityTabsProps = {
  tab: CommunityTab;
  isMapShown: boolean;
  onPressTab: (tab: CommunityTab) => void;
  /**
   * Gets no target state, so the parent has to derive it from isMapShown.
   */
  onPressMap: () => void;
};

/** Switches between posts and crews, and between list and map. */
export function CommunityTabs({ tab, isMapShown, onPressTab, onPressMap }: CommunityTabsProps) {
  // Icon and text of the button name what a press will do, not what is shown: with the map open
  // they offer the list.
  return (
    <View style={styles.bar}>
      <View accessibilityRole="tablist" style={styles.tabs}>
        {communityTabs.map((each) => (
          <TextTab
            key={each}
            text={titles[each]}
            isOn={each === tab}
            onPress={() => onPressTab(each)}
          />
        ))}
      </View>
      <Pressable accessibilityRole="button" style={styles.map} onPress={onPressMap}>
        <Icon name={isMapShown ? 'list' : 'map'} />
        <CustomText fontWeight="medium" style={typeScale.card}>
          {isMapShown ? strings.map_close : strings.map_open}
        </CustomText>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 20,
  },
  tabs: { flexDirection: 'row', gap: 20 },
  map: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 4 },
});
