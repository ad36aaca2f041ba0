/*
 * Puts a crew's posts, album, members, chat rooms and introduction into one scrolling column.
 * `sectionsOf` gets the counts and roles and answers with section names in order, and `contents`
 * maps each name to the component that draws it. All sections receive the tab's whole props plus
 * `hasAbove`, and share `Part` for their title and separator. The posts section also reports its
 * layout to `useInformationPost`, which together with the scroll offset decides which card is the
 * current one. Until the page is ready, a placeholder stands in for all of this.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { type Animated, StyleSheet, View } from 'react-native';
import { CrewMemberListItem } from '@/components/crew/CrewMemberListItem';
import { colors } from '@/foundation/colors';
import { getComma } from '@/foundation/format/number';
import { SCREEN_CREW_SETTING_MEMBER } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { push } from '@/navigation/moves';
import type { CrewMember } from '@/records';
import { ActionButton } from '@/ui/basic/ActionButton';
import { Heading } from '@/ui/basic/Heading';
import { typeScale } from '@/ui/basic/typeScale';
import { EmptyState, LoadFailure } from '@/ui/list/ListState';
import { ScrolledContent } from '@/ui/page/ScrolledContent';
import { CrewAlbumListItem, keyOfTile } from './CrewAlbumListItem';
import { CrewPlaceholder } from './CrewPlaceholder';
import { Introduction } from './Introduction';
import { PostCard } from './PostCard';
import type { PostsProps } from './PostsTab';
import { CrewChatRoomListItem } from './rooms/CrewChatRoomListItem';
import { type Section, sectionsOf } from './sections';
import { useInformationPost } from './useInformationPost';
import { ViewAllButton } from './ViewAllButton';

/** The number of items shown of each list. */
const POSTS = 3;
/**
 * The album section cuts the list to this many, so 12 pictures show as 9 and 4 show as 4.
 */
const PICTURES = 9;

/**
 * `offset` is only passed through to the posts section, which needs the scroll position to find
 * the current card.
 */
type InformationTabProps = PostsProps & {
  offset: Animated.Value;
  onPressTab: (tab: number) => void;
  onMemberMore: (member: CrewMember) => void;
  onWrite: () => void;
};

/** The crew's description, and the first items of its other tabs. */
export const InformationTab = observer(function InformationTab(props: InformationTabProps) {
  const { page, padding } = props;
  const { crew, members, posts, album, state, isOwner, isMember, isRefreshing } = page;
  // These are the full counts, not the shortened ones. A crew that hasn't arrived counts as having
  // no rooms.
  const sections = sectionsOf({
    isOwner,
    isMember,
    posts: posts.items.length,
    pictures: album.items.length,
    rooms: crew?.crewchats?.length ?? 0,
    members: members.length,
  });
  // All three have to hold, so that the sections appear together in their final order instead of
  // moving as each list arrives.
  const isReady = crew && page.areListsReady && state !== 'waiting';
  // A list that failed but still has items doesn't count, since there is something to show. The
  // failure notice goes above the sections and doesn't replace them.
  const hasFailed =
    state === 'failed' || [posts, album].some((list) => list.failure && list.items.length === 0);
  return (
    <ScrolledContent refresh={{ isRefreshing, onRefresh: page.refresh }} style={padding}>
      {isReady ? (
        <>
          {hasFailed && (
            <View style={styles.failure}>
              <LoadFailure onRetry={page.retry} />
            </View>
          )}
          {sections.map((section, index) => {
            // JSX needs a capitalised name to treat the looked-up value as a component. The
            // section name as key keeps a section's state when the order changes, for example
            // after a visitor joins.
            const Content = contents[section];
            return <Content key={section} {...props} hasAbove={index > 0} />;
          })}
        </>
      ) : (
        <CrewPlaceholder page={page} />
      )}
    </ScrolledContent>
  );
});

/**
 * `hasAbove` is false for the first section only, whichever that is for this user.
 */
type SectionProps = InformationTabProps & { hasAbove: boolean };

/**
 * A component of its own because it calls a hook, which then runs only while the section is
 * listed. As an observer it follows the posts it reads itself.
 */
const Posts = observer(function Posts({
  page,
  hasAbove,
  isShown,
  offset,
  onMore,
  onRead,
  onPressTab,
  onWrite,
}: SectionProps) {
  // The same shortened array goes to the hook and to the cards, so an index means the same post in
  // both.
  const posts = page.posts.items.slice(0, POSTS);
  // `current` is an index into `posts`, so at most one card is viewable. The section's `y` and the
  // cards' layouts are reported separately, because a card's layout is relative to its section.
  const { current, placeSection, placeCard } = useInformationPost({
    offset,
    isShown,
    posts,
    onRead,
  });
  return (
    <Part title={strings.post} hasAbove={hasAbove} onPlace={placeSection}>
      {posts.map((post, index) => (
        <PostCard
          key={post.id}
          data={post}
          isFirst={index === 0}
          isViewable={index === current}
          crewData={page.crewData}
          handlePressBtnFeedMore={onMore}
          onLayout={({ nativeEvent }) => placeCard(index, nativeEvent.layout)}
        />
      ))}
      {posts.length > 0 && <ViewAllButton of={strings.post} onPress={() => onPressTab(1)} />}
      {posts.length === 0 && page.posts.isLoaded && (
        <View style={styles.noPosts}>
          <ActionButton icon="write" text={strings.post_upload} onPress={onWrite} />
          <EmptyState text={strings.created_feed_list_empty} drawing="campfire" />
        </View>
      )}
    </Part>
  );
});

/**
 * Kept outside the component so that each entry stays the same function between renders; a new
 * function would remount its section. The `Record` type makes a missing section a compile error.
 */
const contents: Record<Section, (props: SectionProps) => ReactNode> = {
  // The heading is left out when the introduction comes first, as it does for a visitor.
  introduction: ({ page, hasAbove }) => (
    <Part title={hasAbove ? strings.introduce : undefined} hasAbove={hasAbove}>
      <Introduction crew={page.crew} />
    </Part>
  ),
  posts: Posts,
  // The button leads to tab 2, as that of the posts leads to tab 1. Both numbers have to match the
  // order of the page's tabs.
  album: ({ page, hasAbove, onPressTab }) => (
    <Part title={strings.album} hasAbove={hasAbove}>
      <View style={styles.album}>
        {page.album.items.slice(0, PICTURES).map((item, index) => (
          <CrewAlbumListItem
            key={keyOfTile(item)}
            data={item}
            crewData={page.crewData}
            index={index}
          />
        ))}
      </View>
      <ViewAllButton of={strings.album} onPress={() => onPressTab(2)} />
    </Part>
  ),
  // The number in the title comes from the crew's own count, which can differ from the number of
  // members listed below. The button pushes a screen instead of switching tabs.
  members: ({ page: { crew, members, isOwner }, hasAbove, onMemberMore }) => (
    <Part title={`${strings.member} ${getComma(crew?.member_count)}`} hasAbove={hasAbove}>
      {members.map((member) => (
        <CrewMemberListItem
          key={member.id}
          isCrewOwner={isOwner}
          data={member}
          handlePressBtnCallback={onMemberMore}
        />
      ))}
      <ViewAllButton
        of={strings.member}
        onPress={() => push(SCREEN_CREW_SETTING_MEMBER, { crewData: crew })}
      />
    </Part>
  ),
  // Shows the rooms without a limit and therefore without a button for more.
  rooms: ({ page: { crew }, hasAbove }) => (
    <Part title={strings.crew_chatting} hasAbove={hasAbove}>
      {crew?.crewchats?.map((room) => (
        <CrewChatRoomListItem key={room.id} data={room} crewData={crew} />
      ))}
    </Part>
  ),
};

/**
 * Without a title there is neither a heading nor the larger top padding.
 */
type PartProps = {
  title?: string;
  hasAbove: boolean;
  onPlace?: (y: number) => void;
  children: ReactNode;
};

/** A section, with a thick separator above unless it is the first. */
const Part = ({ title, hasAbove, onPlace, children }: PartProps) => (
  <View
    style={[styles.part, title !== undefined && styles.titled, hasAbove && styles.band]}
    onLayout={({ nativeEvent }) => onPlace?.(nativeEvent.layout.y)}
  >
    {title !== undefined && <Heading style={styles.title}>{title}</Heading>}
    {children}
  </View>
);

/**
 * Later styles win in `Part`, so `titled` raises the top padding from 13 to 24.
 */
const styles = StyleSheet.create({
  failure: { paddingTop: 24 },
  part: { paddingTop: 13, paddingBottom: 24 },
  titled: { paddingTop: 24 },
  band: { borderTopWidth: 8, borderTopColor: colors.$gray10 },
  title: { ...typeScale.section, marginBottom: 12, paddingHorizontal: 20 },
  album: { flexDirection: 'row', flexWrap: 'wrap' },
  noPosts: { gap: 20, paddingHorizontal: 20 },
});
