import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { Logo } from '../drawing/Logo';
import { MediaPager } from './MediaPager';
import { ViewerWindow } from './ViewerWindow';
import { picturePage } from './viewerMedia';

type ModalImageViewerProps = {
  images: readonly { uri: string }[];
  /** Index of the first picture shown. */
  imageIndex: number;
  isVisibleDownload?: boolean;
  isVisibleWaterMark?: boolean;
  /** The opener then removes the viewer. */
  onRequestClose: () => void;
};

/** A full-screen viewer for pictures. */
export function ModalImageViewer({
  images,
  imageIndex,
  isVisibleDownload = false,
  isVisibleWaterMark = false,
  onRequestClose,
}: ModalImageViewerProps) {
  const [index, setIndex] = useState(imageIndex);
  const pages = useMemo(() => images.map(({ uri }) => picturePage(uri)), [images]);
  return (
    <ViewerWindow
      pages={pages}
      index={index}
      isVisibleDownload={isVisibleDownload}
      finishedToast="imageDownloadComplete"
      onClosed={onRequestClose}
    >
      <MediaPager pages={pages} index={index} onChangeIndex={setIndex} />
      {isVisibleWaterMark && (
        <View style={styles.watermark} pointerEvents="none">
          <Logo height={32} color={colors.$white_a50} />
        </View>
      )}
    </ViewerWindow>
  );
}

const styles = StyleSheet.create({
  watermark: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center' },
});
