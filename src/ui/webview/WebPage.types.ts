export type WebPageProps = {
  address: string;
  title: string;
  /** Whether the page, or a frame inside it, may load what it asks for. */
  onRequest: (address: string, isTopFrame?: boolean) => boolean;
  /** The page is at this address now. */
  onMove?: (address: string) => void;
  /** Without it the web view itself says that the page can't be loaded. */
  onFailure?: () => void;
  /** The page hands a text to the app. */
  onMessage?: (text: string, address: string) => void;
  /** How far the page is scrolled. */
  onScroll?: (offset: number) => void;
};
