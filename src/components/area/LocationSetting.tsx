import { useState } from 'react';
import { Animated, Keyboard, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useEvent } from '@/foundation/useEvent';
import { useScreenBlur } from '@/navigation/handle';
import type { Area } from '@/records';
import { inertWhen } from '@/ui/basic/inertWhen';
import { FullScreenModal } from '@/ui/modal/FullScreenModal';
import { type ToastKey, type ToastOptions, useToast } from '@/ui/toast/ToastMessage';
import { useMotion } from '@/ui/window/useMotion';
import { AreaSearch } from './AreaSearch';
import { AreaSettings } from './AreaSettings';
import type { PickOutcome } from './useAreaPick';

type ChangedArea = {
  location: Area;
  toastType: ToastKey;
  toastData: ToastOptions['data'];
};

type LocationSettingProps = {
  screen?: string;
  /** Shows only the search, to choose the area of a product. */
  isUpload?: boolean;
  /** Called with the change, and with the toast that the caller shows for it. */
  onChanged: (change: ChangedArea) => void;
  /** Called once the window has closed, for whatever reason; the caller then removes it. */
  onRequestClose: () => void;
};

/** The user's areas, and the search that changes one. */
export function LocationSetting({ onChanged, onRequestClose, ...opened }: LocationSettingProps) {
  const [isVisible, setIsVisible] = useState(true);
  const close = () => setIsVisible(false);
  useScreenBlur(close);
  const closeWith = (change: ChangedArea) => {
    close();
    onChanged(change);
  };
  return (
    <FullScreenModal isVisible={isVisible} onRequestClose={close} onHidden={onRequestClose}>
      <AreaPages {...opened} onChanged={closeWith} onRequestClose={close} />
    </FullScreenModal>
  );
}

function AreaPages({ screen, isUpload = false, onChanged, onRequestClose }: LocationSettingProps) {
  const { width } = useWindowDimensions();
  const toast = useToast();
  const [isInterest, setIsInterest] = useState(false);
  const [isSearching, setIsSearching] = useState(isUpload);
  const { away, isDrawn } = useMotion({ isVisible: isSearching, isAnimated: !isUpload });
  const search = (forInterest: boolean) => {
    setIsInterest(forInterest);
    setIsSearching(true);
  };
  const endSearch = () => {
    // The field would keep the focus until it has slid away, and a tap only close the keyboard.
    Keyboard.dismiss();
    setIsSearching(false);
  };
  const toastType = isInterest ? 'changedInterestLocation' : 'changedActivityLocation';
  const finish = useEvent((location: Area, outcome: PickOutcome) => {
    // Don't leave the settings if the user has returned there meanwhile.
    if (outcome === 'addedElsewhere' || !isSearching) {
      toast.show(toastType, { data: { icon: 'check' } });
      return endSearch();
    }
    const toastData = { icon: 'check' as const, ...(isUpload && { bottomOffset: 104 }) };
    onChanged({ location, toastType, toastData });
  });
  return (
    <View style={styles.pages}>
      {!isUpload && (
        <View style={styles.pages} {...inertWhen(isSearching)}>
          <AreaSettings
            onClose={onRequestClose}
            onChange={() => search(false)}
            onAdd={() => search(true)}
          />
        </View>
      )}
      {isDrawn && (
        <Animated.View
          style={[
            StyleSheet.absoluteFill,
            { transform: [{ translateX: Animated.multiply(away, width) }] },
          ]}
          pointerEvents={isSearching ? 'auto' : 'none'}
        >
          <AreaSearch
            isInterest={isInterest}
            screen={screen}
            onPressBack={() => (isUpload ? onRequestClose() : endSearch())}
            onPicked={finish}
          />
        </Animated.View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ pages: { flex: 1, overflow: 'hidden' } });
