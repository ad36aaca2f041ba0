import { createContext, type ReactNode, useContext, useEffect, useMemo, useRef } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, View } from 'react-native';
import { useEvent } from '@/foundation/useEvent';
import { type Layer, useLayer } from '../window/layers';

type Page = {
  /** What stands in a window above the page isn't its content. */
  layer: Layer | undefined;
  hasFoot: boolean;
  scrollTo: (offset: number) => void;
  measureHeading: (height: number) => void;
};

// Two, as a count in the heading must not draw the list anew.
const PageContext = createContext<Page | undefined>(undefined);
const HeadingContext = createContext<ReactNode>(undefined);

function usePage(): Page | undefined {
  const page = useContext(PageContext);
  const layer = useLayer();
  return page?.layer === layer ? page : undefined;
}

/** For what scrolls in a page: tells it how far, and knows whether a foot stands below. */
export function usePageScroll() {
  const page = usePage();
  // What takes its place begins at the top.
  useEffect(() => () => page?.scrollTo(0), [page]);
  const onScroll = useEvent(({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
    page?.scrollTo(nativeEvent.contentOffset.y),
  );
  const scrollTo = useEvent((offset: number) => page?.scrollTo(offset));
  return { onScroll, scrollTo, hasFoot: page?.hasFoot ?? false };
}

/** The page's large title, for the head of what scrolls. */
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
  /** The content has left its top or, where there is a heading, that has gone out of sight. */
  onScrolledAway?: (isAway: boolean) => void;
  children: ReactNode;
};

/** Between a page's header and its foot. It isn't drawn anew when those are. */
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
