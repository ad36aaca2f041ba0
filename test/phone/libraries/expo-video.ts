// Video players, each with an element that its view shows.
import { Emitter } from '../emitter';
import { webAddress } from '../files';
import type { NativeLibrary, ViewManager } from '../library';
import { type NativeView, send } from '../react-native/views';
import { system } from '../settings';
import { Picture } from './expo-image-manipulator';

type Source = { uri?: string } | null;

/** Those that aren't released yet. */
const players = new Map<number, VideoPlayer>();
let lastId = 0;

class VideoPlayer extends Emitter {
  __expo_shared_object_id__: number;
  readonly element = document.createElement('video');
  status = 'idle';
  playing = false;
  loop = false;
  /** Without it there is no `timeUpdate`. */
  timeUpdateEventInterval = 0;

  constructor(source: Source) {
    super();
    lastId += 1;
    this.__expo_shared_object_id__ = lastId;
    players.set(lastId, this);
    const { element } = this;
    element.playsInline = true;
    const on = (name: string, act: () => void) => element.addEventListener(name, act);
    const setStatus = (status: string) => () => {
      this.status = status;
      this.emit('statusChange', { status });
    };
    const setPlaying = (isPlaying: boolean) => () => {
      this.playing = isPlaying;
      this.emit('playingChange', { isPlaying });
    };
    on('loadstart', setStatus('loading'));
    on('waiting', setStatus('loading'));
    on('canplay', setStatus('readyToPlay'));
    on('error', setStatus('error'));
    on('playing', setPlaying(true));
    on('pause', setPlaying(false));
    on('ended', () => {
      // Also before each repetition (`onPlayedToEnd` in VideoPlayer.swift, `onMediaItemTransition` in
      // VideoPlayer.kt).
      this.emit('playToEnd', {});
      if (this.loop) this.play();
    });
    on('timeupdate', () => {
      if (this.timeUpdateEventInterval > 0)
        this.emit('timeUpdate', { currentTime: element.currentTime });
    });
    this.load(source);
  }
  /**
   * A released player refuses everything (`SharedObjectNotFoundException` in AppContext.swift,
   * `UsingReleasedSharedObjectException` in CodedException.kt).
   */
  private get video(): HTMLVideoElement {
    if (!players.has(this.__expo_shared_object_id__))
      throw new Error('Cannot use shared object that was already released');
    return this.element;
  }
  private load(source: Source) {
    const isReleased = !players.has(this.__expo_shared_object_id__);
    if (source?.uri && !isReleased) this.element.src = webAddress(source.uri);
  }
  async replaceAsync(source: Source) {
    // iPhones only do it after they have answered (`replaceCurrentItem` in VideoPlayer.swift).
    if (system === 'ios') setTimeout(() => this.load(source));
    else this.load(source);
  }
  /** Only the first frame, and none without a video. */
  async generateThumbnailsAsync() {
    const { video } = this;
    if (!video.src) return [];
    if (video.readyState < video.HAVE_CURRENT_DATA) {
      await new Promise((resolve, reject) => {
        const fail = () => reject(new Error('The video cannot be read'));
        if (video.error) fail();
        video.addEventListener('loadeddata', resolve);
        video.addEventListener('error', fail);
      });
    }
    const canvas = new OffscreenCanvas(video.videoWidth, video.videoHeight);
    canvas.getContext('2d')?.drawImage(video, 0, 0);
    return [new Picture(canvas)];
  }
  play() {
    this.video.play().catch(() => undefined);
  }
  pause() {
    this.video.pause();
  }
  get duration() {
    const { duration } = this.video;
    return Number.isFinite(duration) ? duration : 0;
  }
  get currentTime() {
    return this.video.currentTime;
  }
  set currentTime(seconds: number) {
    this.video.currentTime = seconds;
  }
  get muted() {
    return this.video.muted;
  }
  set muted(isMuted: boolean) {
    this.video.muted = isMuted;
  }
  release() {
    players.delete(this.__expo_shared_object_id__);
    this.element.removeAttribute('src');
    this.element.remove();
  }
}

const videoView: ViewManager = {
  className: 'video',
  draw: (view: NativeView) => {
    const element = players.get(Number(view.props.player))?.element;
    if (!element) return;
    element.style.objectFit = String(view.props.contentFit ?? 'contain');
    if (element.parentElement === view.element) return;
    view.element.append(element);
    const tell = () => send(view, 'topFirstFrameRender');
    element.addEventListener('loadeddata', tell, { once: true });
  },
  expoProps: ['player', 'contentFit', 'nativeControls'],
  expoEvents: ['topFirstFrameRender'],
};

export const video: NativeLibrary = {
  expoModules: { ExpoVideo: { VideoPlayer } },
  views: {
    ViewManagerAdapter_ExpoVideo_SurfaceVideoView: videoView,
    ViewManagerAdapter_ExpoVideo_TextureVideoView: videoView,
    ViewManagerAdapter_ExpoVideo_VideoView: videoView,
  },
};
