/** The phones' own `fetch` gives a body only as a whole, however long it is. */
export { fetch as streamingFetch } from 'expo/fetch';
