import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { useScreenBlur } from '@/navigation/handle';
import { IconButton } from '@/ui/basic/IconButton';
import { Loader } from '@/ui/basic/Loader';
import { labels } from '@/ui/basic/labels';
import { LoadFailure } from '@/ui/list/ListState';
import { FullScreenModal } from '@/ui/modal/FullScreenModal';
import { PostalSearch } from '@/ui/webview/PostalSearch';
import { useBottomInset } from '@/ui/window/useKeyboard';
import { type PostalAddress, parsePostalMessage } from './postalMessage';

type State = 'loading' | 'shown' | 'failed';

type SearchDeliveryAddressProps = {
  onFound: (address: PostalAddress) => void;
  /** The window has closed, for whatever reason; its opener then removes it. */
  onRequestClose: () => void;
};

/** Finds an address with its postal code. */
export function SearchDeliveryAddress({ onFound, onRequestClose }: SearchDeliveryAddressProps) {
  const [isVisible, setIsVisible] = useState(true);
  const close = () => setIsVisible(false);
  useScreenBlur(close);
  const choose = (address: PostalAddress) => {
    close();
    onFound(address);
  };
  return (
    <FullScreenModal
      isVisible={isVisible}
      hasBackdrop
      onRequestClose={close}
      onHidden={onRequestClose}
    >
      <SearchPage onFound={choose} onRequestClose={close} />
    </FullScreenModal>
  );
}

function SearchPage({ onFound, onRequestClose }: SearchDeliveryAddressProps) {
  const { top } = useSafeAreaInsets();
  const edge = useBottomInset();
  const [state, setState] = useState<State>('loading');
  const onMessage = (text: string) => {
    if (text === 'loaded') return setState('shown');
    if (text === 'failed') return setState('failed');
    const address = parsePostalMessage(text);
    if (address) onFound(address);
  };
  return (
    <View style={[styles.window, { paddingBottom: edge }]}>
      <View style={[styles.bar, { paddingTop: top + 6 }]}>
        <IconButton
          isInstant
          name="close"
          size={32}
          label={labels.close}
          onPress={onRequestClose}
        />
      </View>
      <View style={styles.page}>
        {state === 'failed' ? (
          <LoadFailure onRetry={() => setState('loading')} />
        ) : (
          <View style={[StyleSheet.absoluteFill, state === 'loading' && { opacity: 0 }]}>
            <PostalSearch onMessage={onMessage} />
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
