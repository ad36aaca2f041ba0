import { fetch as expoFetch } from 'expo/fetch';

/** React Native's own `fetch` can't stream a response: it always loads the whole body. */
export const streamingFetch: (address: string, options?: RequestInit) => Promise<Response> =
  expoFetch;
