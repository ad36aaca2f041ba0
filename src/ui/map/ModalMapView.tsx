/*
 * Shows one place on a map in a full-screen window, under a banner with its label and a button
 * that copies its text. Closing takes two steps: the close button, a request from the window or
 * the screen's blur hides the window, and the owner is told once it is hidden. The place's region,
 * label and text are derived on each render, while the marker is kept until its coordinates or
 * label change.
 */
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { placeCopyText, placeMapLabel } from '@/foundation/place';
import { strings } from '@/foundation/strings';
import { useScreenBlur } from '@/navigation/handle';
import { copyText } from '@/platform/clipboard';
import type { Place } from '@/records';
import { CustomStatusBar } from '../basic/CustomStatusBar';
import { CustomText } from '../basic/CustomText';
import { Icon } from '../basic/Icon';
import { IconButton } from '../basic/IconButton';
import { labels } from '../basic/labels';
import { Pressable } from '../basic/Pressable';
import { typeScale } from '../basic/typeScale';
import { FullScreenModal } from '../modal/FullScreenModal';
import { PageHeader } from '../page/PageHeader';
import { failureToast } from '../toast/failureToast';
import { useToast } from '../toast/ToastMessage';
import { MapView } from './MapView';
import type { MapMarker } from './map.types';
import { PIN_FOOT, PIN_SIZE, Pin } from './Pin';
import { regionOf } from './regions';

/** A full-screen map of one place. Reports when it has closed. */
export function ModalMapView({
  location,
  onRequestClose,
}: {
  location: Partial<Place>;
  onRequestClose: () => void;
}) {
  // Visibility is kept here rather than by the owner, so that the closing animation can play
  // before `onRequestClose` lets the owner unmount the modal.
  const [isVisible, setIsVisible] = useState(true);
  const close = () => setIsVisible(false);
  useScreenBlur(close);
  return (
    <FullScreenModal isVisible={isVisible} onRequestClose={close} onHidden={onRequestClose}>
      <CustomStatusBar barStyle="dark-content" />
      <PlaceMap location={location} onClose={close} />
    </FullScreenModal>
  );
}

function PlaceMap({ location, onClose }: { location: Partial<Place>; onClose: () => void }) {
  // Missing coordinates become 0 in `regionOf`, so a partial place still gives a valid region. The
  // object is new on each render, hence the single numbers as dependencies below.
  const region = regionOf(location);
  const { latitude, longitude } = region;
  const copied = placeCopyText(location);
  const label = placeMapLabel(location);
  // The map redraws a marker when it gets a new object, so this one is memoized. It is inert: it
  // is announced as an image, can't be pressed and keeps its size of 40 without the extra touch
  // area.
  const markers = useMemo(
    (): MapMarker[] => [
      {
        key: `${latitude}_${longitude}`,
        latitude,
        longitude,
        size: PIN_SIZE,
        foot: PIN_FOOT,
        label,
        isInert: true,
        drawing: <Pin />,
      },
    ],
    [latitude, longitude, label],
  );
  return (
    <View style={styles.page}>
      <PageHeader
        title={strings.map_open}
        left={<IconButton name="close" size={32} label={labels.close} onPress={onClose} />}
      />
      <View style={styles.map}>
        <MapView initialRegion={region} markers={markers} />
        <View style={styles.banner}>
          <Icon name="place" size={20} />
          <CustomText style={styles.label}>{label}</CustomText>
          {Boolean(copied) && <CopyButton text={copied} />}
        </View>
      </View>
    </View>
  );
}

/**
 * Rendered only when there is text to copy. The confirmation waits for `copyText`, and a rejection
 * ends in the failure toast instead, so one press never confirms a copy that failed.
 */
function CopyButton({ text }: { text: string }) {
  const toast = useToast();
  const copy = async () => {
    try {
      await copyText(text);
      toast.show('addressCopied', { data: { icon: 'check' } });
    } catch (error) {
      failureToast(toast, error);
    }
  };
  return (
    <Pressable accessibilityRole="button" style={styles.copyButton} onPress={copy}>
      <CustomText fontWeight="medium" style={styles.copy}>
        {strings.address_copy}
      </CustomText>
    </Pressable>
  );
}

/**
 * The banner floats over the map without taking space from it. It grows with a long label, which
 * takes the width that the icon and the button leave.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.$white },
  map: { flex: 1 },
  banner: {
    position: 'absolute',
    top: 16,
    left: 20,
    right: 20,
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 14,
    borderRadius: 4,
    backgroundColor: colors.$white,
    boxShadow: `0 0 8px ${colors.$black_a25}`,
  },
  label: { ...typeScale.body, flex: 1, paddingVertical: 12 },
  copyButton: { minHeight: 44, justifyContent: 'center' },
  copy: { ...typeScale.body, flexShrink: 0, color: colors.$txt_hyperlink },
});
