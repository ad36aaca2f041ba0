import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { SCREEN_HOME } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { leave, openOrReturn } from '@/navigation/moves';
import { CustomStatusBar } from '@/ui/basic/CustomStatusBar';
import { IconButton } from '@/ui/basic/IconButton';
import { labels } from '@/ui/basic/labels';
import { FadingTitle } from '@/ui/page/FadingTitle';
import { usePageHeaderHeight } from '@/ui/page/PageHeader';

export type ProfileBarProps = {
  title: string;
  /** A tab has no way back. */
  hasBack: boolean;
  menu: 'settings' | 'more';
  onShare: () => void;
  onMenu: () => void;
};

/** Black like the head of the page, and white once that has gone. */
export function ProfileBar({
  title,
  hasBack,
  menu,
  onShare,
  onMenu,
  isWhite,
}: ProfileBarProps & { isWhite: boolean }) {
  const { top } = useSafeAreaInsets();
  const height = usePageHeaderHeight();
  const look = { size: 32, color: isWhite ? colors.$black : colors.$white };
  return (
    <View style={[styles.bar, { height, paddingTop: top }, isWhite && styles.white]}>
      <CustomStatusBar
        barStyle={isWhite ? 'dark-content' : 'light-content'}
        backgroundColor={isWhite ? colors.$white : colors.$black}
      />
      <View style={styles.side}>
        {hasBack && (
          <>
            <IconButton
              {...look}
              isInstant
              name="back"
              label={labels.back}
              onPress={() => leave()}
            />
            <IconButton
              {...look}
              name="home"
              label={strings.tab_home}
              onPress={() => openOrReturn(SCREEN_HOME)}
            />
          </>
        )}
      </View>
      <FadingTitle text={title} isShown={isWhite} />
      <View style={[styles.side, styles.right]}>
        <IconButton {...look} name="share" label={labels.share} onPress={onShare} />
        <IconButton
          {...look}
          name={menu}
          label={menu === 'settings' ? strings.setting : labels.more}
          onPress={onMenu}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 14,
    borderBottomWidth: 1,
    borderBottomColor: colors.$black,
    backgroundColor: colors.$black,
  },
  white: { borderBottomColor: colors.$gray90_dark, backgroundColor: colors.$white },
  side: { width: 76, flexDirection: 'row', gap: 12 },
  right: { justifyContent: 'flex-end' },
});
