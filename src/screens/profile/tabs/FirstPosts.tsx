/*
 * Shows the loaded posts of a paged list above a button, or the state of the list while it has no
 * rows.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { FeedListItem } from '@/components/post/FeedListItem';
import { strings } from '@/foundation/strings';
import type { FeedData } from '@/records';
import { keyOfRow } from '@/stores/merge';
import type { PagedList } from '@/stores/usePagedList';
import { ListState } from '@/ui/list/ListState';
import { MoreButton } from './MoreButton';

type FirstPostsProps = { list: PagedList<FeedData>; emptyText: string; onMore: () => void };

/** The first posts of a list, with a button that opens all. */
export const FirstPosts = observer(function FirstPosts({
  list,
  emptyText,
  onMore,
}: FirstPostsProps) {
  // No rows can also mean that the list is loading or has failed, so ListState gets the list
  // itself and not just the text.
  if (list.items.length === 0) {
    return <ListState {...{ list, emptyText }} drawing="campfire" />;
  }
  // The button comes with any number of posts, even one, as nothing here checks for more.
  return (
    <View>
      {list.items.map((post, index) => (
        <FeedListItem key={keyOfRow(post)} data={post} index={index} entryPoint="profile" />
      ))}
      <MoreButton text={strings.post_more} onPress={onMore} />
    </View>
  );
});
