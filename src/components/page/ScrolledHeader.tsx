import { useHeaderHeight } from '@react-navigation/elements';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { CustomText } from '../basic/CustomText';
import { typeScale } from '../basic/typeScale';

/** A screen's title beside the way back; a line parts it from a list that is scrolled below it. */
export function ScrolledHeader({ title, isScrolled }: { title?: string; isScrolled: boolean }) {
  const { top } = useSafeAreaInsets();
  const height = useHeaderHeight();
  return (
    <View style={[styles.band, { height, paddingTop: top }, isScrolled && styles.scrolled]}>
      <CustomText
        fontWeight="bold"
        style={styles.title}
        props={{ numberOfLines: 1, accessibilityRole: 'header' }}
      >
        {title}
      </CustomText>
    </View>
  );
}

const styles = StyleSheet.create({
  band: {
    justifyContent: 'center',
    paddingHorizontal: 54,
    borderBottomWidth: 1,
    borderBottomColor: colors.$white,
    backgroundColor: colors.$white,
  },
  scrolled: { borderBottomColor: colors.$gray90_dark },
  title: { ...typeScale.title, textAlign: 'center' },
});
