import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { IconButton } from '@/components/basic/IconButton';
import { labels } from '@/components/basic/labels';
import { colors } from '@/foundation/colors';
import { SCREEN_HOME } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { openOrReturn } from '@/navigation/moves';

const BAR = 48;

export const useDetailHeaderHeight = () => useSafeAreaInsets().top + BAR;

type DetailHeaderProps = {
  /** The photos have gone from below it. */
  isSolid: boolean;
  onBack: () => void;
  onShare: () => void;
  onMore: () => void;
};

export function DetailHeader({ isSolid, onBack, onShare, onMore }: DetailHeaderProps) {
  const { top } = useSafeAreaInsets();
  const look = {
    size: 28,
    color: isSolid ? colors.$black : colors.$white,
    hasShadow: !isSolid,
  };
  return (
    <View
      pointerEvents="box-none"
      style={[styles.header, { height: top + BAR, paddingTop: top }, isSolid && styles.solid]}
    >
      {!isSolid && (
        <LinearGradient
          colors={[colors.$black_a25, colors.$black_a0]}
          style={styles.shade}
          pointerEvents="none"
        />
      )}
      <IconButton {...look} isInstant name="back" label={labels.back} onPress={onBack} />
      <IconButton
        {...look}
        name="home"
        label={strings.tab_home}
        style={styles.second}
        onPress={() => openOrReturn(SCREEN_HOME)}
      />
      <IconButton {...look} name="share" label={labels.share} onPress={onShare} />
      <IconButton {...look} name="more" label={labels.more} onPress={onMore} />
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingHorizontal: 16,
  },
  // White icons are seen on white photos, too.
  shade: { position: 'absolute', inset: 0, bottom: -24 },
  solid: {
    borderBottomWidth: 1,
    borderBottomColor: colors.$gray90_dark,
    backgroundColor: colors.$white,
  },
  second: { marginRight: 'auto' },
});
