export type WebPageProps = {
  address: string;
  title: string;
  /** Whether the page, or a frame inside it, may load what it asks for. */
  onRequest: (address: string, isTopFrame?: boolean) => boolean;
  /** The page is at this address now. */
  onMove: (address: string) => void;
  onFailure: () => void;
};
