export type WebPageProps = {
  address: string;
  title: string;
  /** Whether the page may load what it asks for. */
  onRequest: (address: string) => boolean;
  /** The page is at this address now. */
  onMove: (address: string) => void;
  onFailure: () => void;
};
