export const streamingFetch: typeof fetch = (...request) => fetch(...request);
