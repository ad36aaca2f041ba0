import { useState } from 'react';
import { Animated, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useEvent } from '@/foundation/useEvent';
import { tellOpened } from '@/navigation/quickTaps';
import type { Area } from '@/records';
import { unseen } from '@/ui/basic/unseen';
import type { ModalContentProps } from '@/ui/modal/modalContents';
import { useToast } from '@/ui/toast/ToastMessage';
import { useMotion } from '@/ui/window/useMotion';
import { AreaSearch } from './AreaSearch';
import { AreaSettings } from './AreaSettings';
import type { PickOutcome } from './useAreaPick';

const SEARCH_PAGE = 1;

/** The user's areas, and beside them the search that changes one. A change is the opener's to tell. */
export function LocationSetting({
  props: { screen, isUpload = false, tabIndex = 0 },
  onCallback,
  onRequestClose,
}: ModalContentProps<'locationSetting'>) {
  const { width } = useWindowDimensions();
  const toast = useToast();
  const [isInterest, setIsInterest] = useState(false);
  const [isSearching, setIsSearching] = useState(tabIndex === SEARCH_PAGE);
  const { away, isDrawn } = useMotion({ isVisible: isSearching, isAnimated: !isUpload });
  const search = (forInterest: boolean) => {
    setIsInterest(forInterest);
    setIsSearching(true);
    tellOpened();
  };
  const toastType = isInterest ? 'changedInterestLocation' : 'changedActivityLocation';
  const finish = useEvent((location: Area, outcome: PickOutcome) => {
    // Whoever has gone back to the settings meanwhile stays there.
    if (outcome === 'heldElsewhere' || !isSearching) {
      toast.show(toastType, { data: { icon: 'check' } });
      return setIsSearching(false);
    }
    const toastData = { icon: 'check' as const, ...(isUpload && { bottomOffset: 104 }) };
    onCallback({ location, toastType, toastData });
  });
  return (
    <View style={styles.pages}>
      {!isUpload && (
        <View style={styles.pages} {...unseen(isSearching)}>
          <AreaSettings
            onClose={() => onRequestClose()}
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
            onPressBack={() => (isUpload ? onRequestClose() : setIsSearching(false))}
            onPicked={finish}
          />
        </Animated.View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ pages: { flex: 1, overflow: 'hidden' } });
