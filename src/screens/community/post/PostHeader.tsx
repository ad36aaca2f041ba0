import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { BackButton } from '@/ui/basic/BackButton';
import { IconButton } from '@/ui/basic/IconButton';
import { labels } from '@/ui/basic/labels';

type PostHeaderProps = {
  /** A line parts it from what is scrolled below. */
  isScrolled: boolean;
  onShare: () => void;
  onMore: () => void;
};

export function PostHeader({ isScrolled, onShare, onMore }: PostHeaderProps) {
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.header, { paddingTop: top }, isScrolled && styles.scrolled]}>
      <BackButton />
      <View style={styles.buttons}>
        <IconButton name="share" size={28} label={labels.share} onPress={onShare} />
        <IconButton name="more" size={28} label={labels.more} onPress={onMore} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 48,
    paddingRight: 16,
    borderBottomWidth: 1,
    borderBottomColor: colors.$white,
    backgroundColor: colors.$white,
  },
  scrolled: { borderBottomColor: colors.$gray20 },
  buttons: { flexDirection: 'row', gap: 16, paddingVertical: 10 },
});
