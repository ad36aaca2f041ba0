export type PostalSearchProps = {
  /** Called with the messages of the page (`postalPage`). */
  onMessage: (text: string) => void;
};
