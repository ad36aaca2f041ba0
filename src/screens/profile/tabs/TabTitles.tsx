import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { type StringKey, strings } from '@/foundation/strings';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { TabStripScroll } from '@/ui/list/TabStripScroll';
import { useTabStrip } from '@/ui/list/useTabStrip';
import type { ProfileTab } from '../page/profileView';

const titles: Record<ProfileTab, StringKey> = {
  my: 'tab_profile',
  store: 'store',
  community: 'tab_community',
  activity: 'activity',
};

type TabTitlesProps = {
  tabs: readonly ProfileTab[];
  current: ProfileTab;
  onPress: (tab: ProfileTab) => void;
};

/** The tabs of a profile. */
export function TabTitles({ tabs, current, onPress }: TabTitlesProps) {
  const strip = useTabStrip(
    tabs.map((_, place) => place),
    tabs.indexOf(current),
  );
  return (
    <View style={styles.line}>
      <TabStripScroll strip={strip} accessibilityRole="tablist" contentContainerStyle={styles.row}>
        {tabs.map((tab, place) => (
          <Pressable
            key={tab}
            accessibilityRole="tab"
            aria-selected={tab === current}
            style={styles.tab}
            onLayout={({ nativeEvent }) => strip.setTabLayout(place, nativeEvent.layout)}
            onPress={() => onPress(tab)}
          >
            <CustomText
              fontWeight="bold"
              style={[styles.title, tab === current && { color: colors.$black }]}
              props={{ numberOfLines: 1 }}
            >
              {strings[titles[tab]]}
            </CustomText>
          </Pressable>
        ))}
      </TabStripScroll>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: 16 },
  line: {
    marginHorizontal: 20,
    paddingTop: 12,
    borderBottomWidth: 3,
    borderBottomColor: colors.$black,
  },
  tab: { minHeight: 48, justifyContent: 'center' },
  title: { ...typeScale.section, color: colors.$txt_disabled },
});
