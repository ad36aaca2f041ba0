// The native part of Expo's `fetch`, which is also the global one.
import type { NativeLibrary } from '../library';

class NativeResponse {
  answer?: Response;
  addListener = () => ({ remove: () => undefined });
  get status() {
    return this.answer?.status;
  }
  get url() {
    return this.answer?.url;
  }
  get _rawHeaders() {
    return [...((this.answer?.headers ?? []) as Iterable<[string, string]>)];
  }
  text = () => this.answer?.text();
  arrayBuffer = () => this.answer?.arrayBuffer();
  /** The whole body, as if it had arrived already. */
  startStreaming = async () => new Uint8Array((await this.answer?.arrayBuffer()) ?? []);
  cancelStreaming() {}
}
class NativeRequest {
  private stopping = new AbortController();
  constructor(private response: NativeResponse) {}
  async start(
    url: string,
    { method, headers }: { method: string; headers: [string, string][] },
    body?: BodyInit,
  ) {
    const { signal } = this.stopping;
    this.response.answer = await fetch(url, { method, headers, body, signal });
  }
  cancel() {
    this.stopping.abort();
  }
}

export const expoFetch: NativeLibrary = {
  expoModules: { ExpoFetchModule: { NativeRequest, NativeResponse } },
};
