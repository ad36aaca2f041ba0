import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { isolated } from '@/foundation/links';
import { strings } from '@/foundation/strings';
import { CustomStatusBar } from '../basic/CustomStatusBar';
import { Heading } from '../basic/Heading';
import { IconButton } from '../basic/IconButton';
import { labels } from '../basic/labels';
import { typeScale } from '../basic/typeScale';
import { EmptyState } from '../list/ListState';
import { HeaderBand } from '../page/HeaderBand';

type WebWindowProps = {
  title: string;
  /** Shown without a title. Anybody can link to a page that looks like one of the app's. */
  host?: string;
  /** Covers the page with an error, but not the close button. */
  hasFailed: boolean;
  onPressClose: () => void;
  children: ReactNode;
};

export const WebWindow = ({
  title,
  host = '',
  hasFailed,
  onPressClose,
  children,
}: WebWindowProps) => (
  <View style={styles.window}>
    <CustomStatusBar barStyle="dark-content" />
    <HeaderBand style={styles.bar}>
      <View style={styles.side} />
      {/* The end of a long host tells whose it is. */}
      <Heading style={styles.title} lines={1} ellipsizeMode={title ? 'tail' : 'head'}>
        {title || isolated(host)}
      </Heading>
      <IconButton name="close" label={labels.close} size={32} onPress={onPressClose} />
    </HeaderBand>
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

const styles = StyleSheet.create({
  window: { flex: 1, backgroundColor: colors.$white },
  bar: { gap: 8 },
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
