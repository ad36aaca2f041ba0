export type WebPageProps = {
  address: string;
  title: string;
  /** Decides whether the page, or a frame within it, may load an address. */
  onRequest: (address: string, isTopFrame?: boolean) => boolean;
  /** The page has navigated to this address. */
  onMove?: (address: string) => void;
  /** The page of this address has begun to show. */
  onShow?: (address: string) => void;
  /** Without it, the web view shows its own error page. */
  onFailure?: () => void;
  /** The page has posted a message to the app. */
  onMessage?: (text: string, address: string) => void;
  /** Called with the scroll position. */
  onScroll?: (offset: number) => void;
};
