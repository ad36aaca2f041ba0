import type { CrewData, FeedData, OrderSummary, ProductData, Review } from '@/records';
import { isSamePost, sameId } from '@/stores/merge';
import { useProfilePreview } from '@/stores/profileSources';
import type { PagedList } from '@/stores/usePagedList';
import { profileLists } from '@/stores/user/profileLists';
import { useRecordEventsWhenFocused } from '@/ui/list/useRecordEventsWhenFocused';
import { useReloadAfterCreate } from '@/ui/list/useReloadAfterCreate';
import { useProfileBanners } from './useProfileBanners';

/** The first rows of a member's lists, as shown on the profile. Some are for the user only. */
export function usePreviews(userId: number | undefined, isMine: boolean) {
  const { sell, buy, like, crews, posts, reviews } = profileLists;
  const myId = isMine ? userId : undefined;
  const previews = {
    createdCrews: useProfilePreview<CrewData>(crews.create, userId),
    joinedCrews: useProfilePreview<CrewData>(crews.join, userId),
    createdPosts: useProfilePreview<FeedData>(posts.create, userId),
    selling: useProfilePreview<ProductData>(sell[0], myId),
    bought: useProfilePreview<OrderSummary>(buy[0], myId),
    liked: useProfilePreview<ProductData>(like, myId),
    joinedPosts: useProfilePreview<FeedData>(posts.join, myId),
    bookmarkedPosts: useProfilePreview<FeedData>(posts.bookmarked, myId),
    reviews: useProfilePreview<Review>(reviews[0], myId),
  };
  const banners = useProfileBanners(isMine);
  useReloadAfterCreate('product', previews.selling);
  useReloadAfterCreate('order', previews.bought);
  useReloadAfterCreate('review', previews.reviews);
  useReloadAfterCreate('crew', previews.createdCrews);
  useReloadAfterCreate('post', previews.createdPosts);
  useReloadAfterCreate('comment', previews.joinedPosts);
  // After an unblock, that member's products are visible again.
  useReloadAfterCreate('product', previews.liked);
  useReloadAfterCreate('post', previews.bookmarkedPosts);
  const all = Object.values<PagedList<never>>(previews as never);
  const { liked, joinedCrews, bookmarkedPosts } = previews;
  useRecordEventsWhenFocused(
    (notify) => ({
      product: ({ id, is_like }) =>
        changesMembership(liked, is_like, (row) => sameId(row.id, id)) && notify(),
    }),
    liked.retry,
  );
  useRecordEventsWhenFocused(
    (notify) => ({
      crew: ({ id, is_crew_member }) =>
        isMine &&
        changesMembership(joinedCrews, is_crew_member, (row) => sameId(row.id, id)) &&
        notify(),
    }),
    joinedCrews.retry,
  );
  useRecordEventsWhenFocused(
    (notify) => ({
      post: (change) =>
        changesMembership(bookmarkedPosts, change.is_interest, isSamePost(change)) && notify(),
    }),
    bookmarkedPosts.retry,
  );
  useRecordEventsWhenFocused(
    (notify) => ({
      postRemoved: notify,
      productRemoved: notify,
      crewRemoved: notify,
      blocked: notify,
    }),
    () => {
      // Reload after a removal, so that the next row moves up.
      for (const list of all) if (list.next) list.retry();
    },
  );
  const refresh = () => {
    for (const list of all) list.refresh();
    banners.list.refresh();
  };
  return { ...previews, banners, refresh };
}

/** Whether a change adds a row to a list, or removes one from it. */
const changesMembership = <Row>(
  list: PagedList<Row>,
  belongs: boolean | undefined,
  isIt: (row: Row) => boolean,
) => belongs !== undefined && belongs !== list.items.some(isIt);

export type Previews = ReturnType<typeof usePreviews>;
