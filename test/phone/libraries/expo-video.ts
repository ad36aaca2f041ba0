// Video players, each with an element that its view shows.
import { inApp } from '../engine';
import { webAddress } from '../files';
import type { NativeLibrary, ViewManager } from '../library';
import { type NativeView, send } from '../react-native/views';

type Listener = (event: object) => void;
type Source = string | { uri?: string } | null;

const players = new Map<number, VideoPlayer>();
let lastId = 0;

class VideoPlayer {
  __expo_shared_object_id__: number;
  readonly element = document.createElement('video');
  private listeners = new Map<string, Set<Listener>>();
  status = 'idle';
  playing = false;

  constructor(source: Source) {
    lastId += 1;
    this.__expo_shared_object_id__ = lastId;
    players.set(lastId, this);
    const { element } = this;
    element.playsInline = true;
    const on = (name: string, act: () => void) => element.addEventListener(name, act);
    const setStatus = (status: string) => () => {
      this.status = status;
      this.tell('statusChange', { status });
    };
    const setPlaying = (isPlaying: boolean) => () => {
      this.playing = isPlaying;
      this.tell('playingChange', { isPlaying });
    };
    on('loadstart', setStatus('loading'));
    on('waiting', setStatus('loading'));
    on('canplay', setStatus('readyToPlay'));
    on('error', setStatus('error'));
    on('playing', setPlaying(true));
    on('pause', setPlaying(false));
    on('ended', () => this.tell('playToEnd', {}));
    on('timeupdate', () => this.tell('timeUpdate', { currentTime: element.currentTime }));
    this.load(source);
  }
  private tell(name: string, body: object) {
    for (const listener of [...(this.listeners.get(name) ?? [])]) inApp(() => listener(body));
  }
  addListener(name: string, listener: Listener) {
    const all = this.listeners.get(name) ?? new Set();
    this.listeners.set(name, all.add(listener));
    return { remove: () => all.delete(listener) };
  }
  removeListener(name: string, listener: Listener) {
    this.listeners.get(name)?.delete(listener);
  }
  replace(source: Source) {
    this.load(source);
  }
  // The library warns of every call of `replace`.
  private load(source: Source) {
    const uri = typeof source === 'string' ? source : source?.uri;
    if (uri) this.element.src = webAddress(uri);
  }
  async replaceAsync(source: Source) {
    this.load(source);
  }
  async generateThumbnailsAsync() {
    throw new Error('No frame');
  }
  play() {
    this.element.play().catch(() => undefined);
  }
  pause() {
    this.element.pause();
  }
  get duration() {
    const { duration } = this.element;
    return Number.isFinite(duration) ? duration : 0;
  }
  get currentTime() {
    return this.element.currentTime;
  }
  set currentTime(seconds: number) {
    this.element.currentTime = seconds;
  }
  get muted() {
    return this.element.muted;
  }
  set muted(isMuted: boolean) {
    this.element.muted = isMuted;
  }
  get loop() {
    return this.element.loop;
  }
  set loop(isLooping: boolean) {
    this.element.loop = isLooping;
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
