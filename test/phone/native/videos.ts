// biome-ignore-all lint/suspicious/noExplicitAny: what the app sends is typed in its libraries
// The native video player, whose page part is a <video> element.
type Call = (name: string, ...args: unknown[]) => Promise<any>;
type Listener = (event: object) => void;

export function createVideos(call: Call, addressOf: (uri: string) => string) {
  const players = new Map<number, VideoPlayer>();
  let lastId = 0;

  class VideoPlayer {
    __expo_shared_object_id__: number;
    private listeners = new Map<string, Set<Listener>>();
    status = 'idle';
    playing = false;
    duration = 0;
    private time = 0;
    private options: Record<string, unknown> = {};
    constructor(source: unknown) {
      lastId += 1;
      this.__expo_shared_object_id__ = lastId;
      players.set(lastId, this);
      this.load(source);
    }
    replace(source: unknown) {
      this.load(source);
    }
    private load(source: unknown) {
      const uri = typeof source === 'string' ? source : (source as { uri?: string } | null)?.uri;
      if (uri) void call('video', this.__expo_shared_object_id__, 'load', addressOf(uri));
    }
    async replaceAsync(source: unknown) {
      this.load(source);
    }
    async generateThumbnailsAsync() {
      throw new Error('No frame');
    }
    play() {
      void call('video', this.__expo_shared_object_id__, 'play');
    }
    pause() {
      void call('video', this.__expo_shared_object_id__, 'pause');
    }
    get currentTime() {
      return this.time;
    }
    set currentTime(seconds: number) {
      this.time = seconds;
      void call('video', this.__expo_shared_object_id__, 'seek', seconds);
    }
    get muted() {
      return Boolean(this.options.muted);
    }
    set muted(value: boolean) {
      this.options.muted = value;
      void call('video', this.__expo_shared_object_id__, 'muted', value);
    }
    get loop() {
      return Boolean(this.options.loop);
    }
    set loop(value: boolean) {
      this.options.loop = value;
      void call('video', this.__expo_shared_object_id__, 'loop', value);
    }
    addListener(name: string, listener: Listener) {
      const all = this.listeners.get(name) ?? new Set();
      this.listeners.set(name, all.add(listener));
      return { remove: () => all.delete(listener) };
    }
    removeListener(name: string, listener: Listener) {
      this.listeners.get(name)?.delete(listener);
    }
    release() {
      players.delete(this.__expo_shared_object_id__);
      void call('video', this.__expo_shared_object_id__, 'release');
    }
    hear(name: string, body: Record<string, unknown>) {
      if (name === 'timeUpdate') this.time = Number(body.currentTime);
      if (name === 'playingChange') this.playing = Boolean(body.isPlaying);
      if (name === 'statusChange') {
        this.status = String(body.status);
        this.duration = Number(body.duration ?? this.duration);
      }
      for (const listener of [...(this.listeners.get(name) ?? [])]) listener(body);
    }
  }
  return {
    VideoPlayer,
    hear: ([id, name, body]: [number, string, Record<string, unknown>]) =>
      players.get(id)?.hear(name, body),
  };
}
