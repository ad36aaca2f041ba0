import type { ReactNode } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { CustomText } from '../basic/CustomText';
import { IconButton } from '../basic/IconButton';
import { labels } from '../basic/labels';
import { typeScale } from '../basic/typeScale';
import { EmptyState } from '../list/ListState';

type WebWindowProps = {
  title: string;
  /** Covers the page, but not the way out. */
  hasFailed: boolean;
  onPressClose: () => void;
  children: ReactNode;
};

export function WebWindow({ title, hasFailed, onPressClose, children }: WebWindowProps) {
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.window, { paddingTop: top }]}>
      <StatusBar barStyle="dark-content" />
      <View style={styles.bar}>
        <View style={styles.side} />
        <CustomText fontWeight="bold" style={styles.title} props={{ numberOfLines: 1 }}>
          {title}
        </CustomText>
        <IconButton name="close" label={labels.close} size={32} onPress={onPressClose} />
      </View>
      <View style={styles.page}>
        {children}
        {hasFailed && (
          <View style={styles.failure}>
            <EmptyState text={strings.not_found_page} drawing="signpost" />
          </View>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, backgroundColor: colors.$white },
  bar: { flexDirection: 'row', alignItems: 'center', gap: 8, height: 48, paddingHorizontal: 12 },
  side: { width: 32 },
  title: {
    flex: 1,
    ...typeScale.title,
    textAlign: 'center',
    color: colors.$gray30_dark,
  },
  page: { flex: 1 },
  failure: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.$white,
  },
});
