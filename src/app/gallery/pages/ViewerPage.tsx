/*
 * Lists full-screen viewers by name and opens one at a time. `viewers` maps each label to a
 * function that takes a close callback and returns the viewer. The page draws a button for each
 * key, stores the pressed key in `open` and calls that entry while it is set; closing clears
 * `open`, which unmounts the viewer. All but the one with the app icon draw on the same three
 * generated pictures.
 */
import { Asset } from 'expo-asset';
import { useState } from 'react';
import icon from '@/assets/app-icon.png';
import { ModalMediaViewer } from '@/components/post/ModalMediaViewer';
import { colors } from '@/foundation/colors';
import type { Media } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { ModalImageViewer } from '@/ui/viewer/ModalImageViewer';
import { ModalVideoPlayer } from '@/ui/viewer/ModalVideoPlayer';
import { Page } from '../Page';
import { picture } from '../pictures';

/** Served by the local service. */
const clip = '/files/walk.mp4';

const landscapes = [
  picture(1200, 900),
  picture(900, 1600, '#F3E3C8'),
  picture(2400, 600, '#D8D6EA'),
];
const images = landscapes.map((uri) => ({ uri }));
/**
 * The fallbacks serve the type checker: indexes 0 to 2 all exist in `landscapes`, so '' is never
 * used. The middle entry has both a still and a video.
 */
const media: Media[] = [
  { media_type: 0, image: { url: landscapes[0] ?? '' } },
  { media_type: 1, image: { url: landscapes[1] ?? '' }, video: { id: 7, url: clip } },
  { media_type: 0, image: { url: landscapes[2] ?? '' } },
];

/**
 * The keys are the button texts, the React keys and the type of `open` at once, so a new entry
 * needs no change elsewhere. Buttons appear in the order written here, as no key is an integer.
 */
const viewers = {
  '사진 세 장': (close: () => void) => (
    <ModalImageViewer images={images} imageIndex={1} isVisibleDownload onRequestClose={close} />
  ),
  '사진 한 장과 워터마크': (close: () => void) => (
    <ModalImageViewer
      images={images.slice(0, 1)}
      imageIndex={0}
      isVisibleWaterMark
      onRequestClose={close}
    />
  ),
  '파일로 있는 사진': (close: () => void) => (
    <ModalImageViewer
      images={[{ uri: Asset.fromModule(icon).uri }]}
      imageIndex={0}
      isVisibleDownload
      onRequestClose={close}
    />
  ),
  '사진과 동영상': (close: () => void) => (
    <ModalMediaViewer
      mediaList={media}
      mediaIndex={0}
      contentData={{ type: 1, id: 3, content: '설악산 능선을 걸었어요' }}
      isVisibleDownload
      onRequestClose={close}
    />
  ),
  동영상: (close: () => void) => (
    <ModalVideoPlayer
      videoUrl={clip}
      thumbnailUrl={landscapes[1]}
      isVisibleDownload
      onRequestClose={close}
    />
  ),
};

export function ViewerPage() {
  const [open, setOpen] = useState<keyof typeof viewers>();
  return (
    <>
      <Page>
        {(Object.keys(viewers) as (keyof typeof viewers)[]).map((name) => (
          <Pressable
            key={name}
            accessibilityRole="button"
            style={{ minHeight: 44, justifyContent: 'center' }}
            onPress={() => setOpen(name)}
          >
            <CustomText style={{ fontSize: 16, color: colors.$sunrise_orange }}>{name}</CustomText>
          </Pressable>
        ))}
      </Page>
      {open && viewers[open](() => setOpen(undefined))}
    </>
  );
}
