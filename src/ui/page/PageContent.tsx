import { createContext, type ReactNode, useContext, useEffect, useMemo, useRef } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, View } from 'react-native';
import { useEvent } from '@/foundation/useEvent';
import { type Layer, useLayer } from '../window/layers';

type Page = {
  /** Content in a window above the page doesn't belong to the page. */
  layer: Layer | undefined;
  hasFoot: boolean;
  scrollTo: (offset: number) => void;
  measureHeading: (height: number) => void;
};

// Two contexts, so that a new number in the heading doesn't re-render the list.
const PageContext = createContext<Page | undefined>(undefined);
const HeadingContext = createContext<ReactNode>(undefined);

function usePage(): Page | undefined {
  const page = useContext(PageContext);
  const layer = useLayer();
  return page?.layer === layer ? page : undefined;
}

/**
 * For scrolling content in a page: reports its scroll position, and returns whether there is a
 * footer.
 */
export function usePageScroll() {
  const page = usePage();
  // Content that replaces this starts at the top.
  useEffect(() => () => page?.scrollTo(0), [page]);
  const onScroll = useEvent(({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
    page?.scrollTo(nativeEvent.contentOffset.y),
  );
  const scrollTo = useEvent((offset: number) => page?.scrollTo(offset));
  return { onScroll, scrollTo, hasFoot: page?.hasFoot ?? false };
}

/** The page's large title; render it at the top of the scrolling content. */
export function PageHeading() {
  const page = usePage();
  const heading = useContext(HeadingContext);
  if (!page || !heading) return null;
  return (
    <View onLayout={({ nativeEvent }) => page.measureHeading(nativeEvent.layout.height)}>
      {heading}
    </View>
  );
}

type PageContentProps = {
  heading?: ReactNode;
  hasFoot: boolean;
  /** The content has been scrolled: with a heading, far enough to hide that. */
  onScrolledAway?: (isAway: boolean) => void;
  children: ReactNode;
};

/** The part between a page's header and footer. It isn't re-rendered with them. */
export function PageContent({ heading, hasFoot, onScrolledAway, children }: PageContentProps) {
  const layer = useLayer();
  const headingHeight = useRef(0);
  const scrollTo = useEvent((offset: number) => {
    const height = headingHeight.current;
    onScrolledAway?.(heading ? height > 0 && offset >= height : offset > 0);
  });
  const page = useMemo(() => {
    const measureHeading = (height: number) => {
      headingHeight.current = height;
    };
    return { layer, hasFoot, scrollTo, measureHeading };
  }, [layer, hasFoot]);
  return (
    <PageContext value={page}>
      <HeadingContext value={heading}>{children}</HeadingContext>
    </PageContext>
  );
}
