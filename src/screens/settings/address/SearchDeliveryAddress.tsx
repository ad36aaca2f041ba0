import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { IconButton } from '@/ui/basic/IconButton';
import { Loader } from '@/ui/basic/Loader';
import { labels } from '@/ui/basic/labels';
import { LoadFailure } from '@/ui/list/ListState';
import type { ModalContentProps } from '@/ui/modal/modalContents';
import { PostalSearch } from '@/ui/webview/PostalSearch';
import { useFootEdge } from '@/ui/window/useKeyboard';
import { readPostalAnswer } from './postalAnswer';

type State = 'loading' | 'shown' | 'failed';

/** Finds the postal code and both forms of an address. */
export function SearchDeliveryAddress({
  onCallback,
  onRequestClose,
}: ModalContentProps<'searchDeliveryAddress'>) {
  const { top } = useSafeAreaInsets();
  const edge = useFootEdge();
  const [state, setState] = useState<State>('loading');
  const hear = (text: string) => {
    if (text === 'loaded') return setState('shown');
    const address = readPostalAnswer(text);
    if (address) onCallback(address);
  };
  return (
    <View style={[styles.window, { paddingBottom: edge }]}>
      <View style={[styles.bar, { paddingTop: top + 6 }]}>
        <IconButton
          isInstant
          name="close"
          size={32}
          label={labels.close}
          onPress={() => onRequestClose()}
        />
      </View>
      <View style={styles.page}>
        {state === 'failed' ? (
          <LoadFailure onRetry={() => setState('loading')} />
        ) : (
          <View style={[StyleSheet.absoluteFill, state === 'loading' && { opacity: 0 }]}>
            <PostalSearch onMessage={hear} onFailure={() => setState('failed')} />
          </View>
        )}
        {state === 'loading' && <Loader />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, backgroundColor: colors.$white },
  bar: { alignItems: 'flex-end', paddingBottom: 6, paddingHorizontal: 14 },
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
