/** React Native's own `fetch` can't stream a response: it always loads the whole body. */
export { fetch as streamingFetch } from 'expo/fetch';
