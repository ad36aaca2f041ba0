/*
 * Draws the strip of tabs with a help button beside it. It holds no selection: `current` marks a
 * tab, and a press reports its index to the parent.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { IconButton } from '@/ui/basic/IconButton';
import { TextTab } from '@/ui/basic/TextTab';

/**
 * The position is the tab's index, so the order must match `tabs` in `CrewDetailScreen`. The
 * titles also serve as keys and have to differ.
 */
const titles = [strings.information, strings.post, strings.album, strings.crew_chatting];

type CrewTabsProps = {
  current: number;
  onPress: (tab: number) => void;
  /** Opens the explanation of the chat tab. */
  onGuide: () => void;
};

export const CrewTabs = ({ current, onPress, onGuide }: CrewTabsProps) => (
  <View style={styles.bar}>
    <View accessibilityRole="tablist" style={styles.tabs}>
      {titles.map((title, tab) => (
        <TextTab
          key={title}
          isSmall
          text={title}
          isOn={tab === current}
          onPress={() => onPress(tab)}
        />
      ))}
    </View>
    <IconButton
      name="help"
      size={16}
      color={colors.$gray60}
      label={strings.crew_chat_guide}
      onPress={onGuide}
    />
  </View>
);

/**
 * The bar's own background keeps the strip opaque.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 20,
    backgroundColor: colors.$white,
  },
  tabs: { flexDirection: 'row', gap: 16 },
});
