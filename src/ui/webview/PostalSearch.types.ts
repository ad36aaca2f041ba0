export type PostalSearchProps = {
  /** What the page says. Nothing else is heard, from whatever page. */
  onMessage: (text: string) => void;
  onFailure: () => void;
};
