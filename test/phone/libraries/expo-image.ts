// Pictures, also React Native's own.
import { webAddress } from '../files';
import type { NativeLibrary, ViewManager } from '../library';
import { type NativeView, send } from '../react-native/views';
import { system } from '../settings';

/** In bytes. iPhones end an app that needs more; how much it is depends on the phone. */
const MEMORY = 1_000_000_000;

/** Pictures of the app's bundle lie where its build has put them. */
const address = (uri: string) =>
  webAddress(uri).replace(/^.*\/([^/?]+)\?.*\bhash=(\w+).*$/, '/assets/$2?/$1');

function drawPicture(view: NativeView): void {
  const { element, props } = view;
  const source = [props.source].flat()[0] as { uri?: string } | undefined;
  const uri = source?.uri ? address(source.uri) : '';
  let image: HTMLImageElement | null = element.querySelector(':scope > img');
  if (!uri) {
    image?.remove();
    return;
  }
  if (!image) {
    image = document.createElement('img');
    image.draggable = false;
    element.prepend(image);
  }
  // The picture itself is what has a name.
  image.alt = String(props.accessibilityLabel ?? '');
  element.removeAttribute('aria-label');
  if (element.role === 'img') element.removeAttribute('role');
  const fit = String(props.contentFit ?? props.resizeMode ?? 'cover');
  image.style.objectFit = fit === 'stretch' ? 'fill' : fit;
  if (image.getAttribute('src') === uri) return;
  image.onload = () => {
    const { naturalWidth: width, naturalHeight: height } = image;
    // Decoded whole, however small it is shown: `reload` in ImageView.swift, and GIFs by the library
    // that expo-image has for them on Android.
    const isWhole =
      system === 'ios'
        ? props.enforceEarlyResizing === false
        : view.name !== 'RCTImageView' && uri.endsWith('.gif');
    if (isWhole && 4 * width * height > MEMORY)
      throw new Error('The picture needs too much memory');
    const picture = { url: uri, width, height, mediaType: null };
    send(view, 'topLoad', { cacheType: 'none', source: picture });
    send(view, 'topDisplay');
  };
  image.onerror = () => send(view, 'topError', { error: 'The picture could not be loaded' });
  send(view, 'topLoadStart');
  image.src = uri;
}

const picture: ViewManager = { className: 'picture', draw: drawPicture };

async function sizeOf({ uri }: { uri: string }) {
  const image = new Image();
  image.src = address(uri);
  await image.decode();
  return { width: image.naturalWidth, height: image.naturalHeight, release: () => undefined };
}

export const image: NativeLibrary = {
  expoModules: { ExpoImage: { loadAsync: sizeOf, prefetch: async () => true } },
  views: {
    RCTImageView: picture,
    ViewManagerAdapter_ExpoImage: {
      ...picture,
      expoProps: [
        'source',
        'placeholder',
        'contentFit',
        'contentPosition',
        'enforceEarlyResizing',
        'tintColor',
        'blurRadius',
      ],
      expoEvents: ['topLoad', 'topLoadStart', 'topDisplay', 'topError'],
    },
  },
};
