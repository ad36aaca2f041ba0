export type PostalSearchProps = {
  /** Called with messages of this page only. */
  onMessage: (text: string) => void;
  onFailure: () => void;
};
