// The native part of Expo's `fetch`.
import type { NativeLibrary } from '../library';

class NativeResponse {
  answer?: Response;
  addListener = () => ({ remove: () => undefined });
  get status() {
    return this.answer?.status;
  }
  get statusText() {
    return this.answer?.statusText;
  }
  get url() {
    return this.answer?.url;
  }
  get redirected() {
    return this.answer?.redirected;
  }
  get _rawHeaders() {
    return [...((this.answer?.headers ?? []) as Iterable<[string, string]>)];
  }
  text = () => this.answer?.text();
  arrayBuffer = () => this.answer?.arrayBuffer();
  startStreaming = async () =>
    new Uint8Array((await this.answer?.arrayBuffer()) ?? new ArrayBuffer(0));
  cancelStreaming() {}
  release() {}
}
class NativeRequest {
  private controller = new AbortController();
  constructor(private response: NativeResponse) {}
  async start(
    url: string,
    { method, headers }: { method: string; headers: [string, string][] },
    body?: BodyInit,
  ) {
    this.response.answer = await fetch(url, {
      method,
      headers,
      body,
      signal: this.controller.signal,
    });
  }
  cancel() {
    this.controller.abort();
  }
}

export const expoFetch: NativeLibrary = {
  expoModules: { ExpoFetchModule: { NativeRequest, NativeResponse } },
};
