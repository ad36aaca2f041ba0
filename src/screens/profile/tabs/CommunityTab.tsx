/*
 * Lays out a member's crews and posts as sections, each with a heading that opens the full list.
 * The rows come from the previews passed in, and the `open` functions lead to the other screens,
 * so the tab keeps no state. The lists and the sections are given to SequentialSections in the
 * same order and under the same isMine condition, and a change to one belongs in the other too.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { strings } from '@/foundation/strings';
import { SectionHeading } from '@/ui/page/SectionHeading';
import { FirstPosts } from './FirstPosts';
import type { FullLists } from './fullLists';
import type { Previews } from './previews';
import { SequentialSections } from './SequentialSections';
import { CrewStrip } from './Strip';

type CommunityTabProps = {
  /**
   * Created in ProfileTabContent, above the tabs, so this tab only reads the lists and doesn't own
   * them.
   */
  previews: Previews;
  /**
   * Adds the joined and bookmarked posts, which makes five lists and five sections instead of
   * three.
   */
  isMine: boolean;
  /**
   * The argument picks the list: 'create' or 'join' for crews, and for posts also 'like', which
   * stands for the bookmarked ones.
   */
  open: FullLists;
  footer: ReactNode;
};

/**
 * A member's crews and posts. The user also sees the posts that they have commented on or
 * bookmarked.
 */
export const CommunityTab = ({ previews, isMine, open, footer }: CommunityTabProps) => (
  <SequentialSections
    lists={[
      previews.createdCrews,
      previews.joinedCrews,
      previews.createdPosts,
      ...(isMine ? [previews.joinedPosts, previews.bookmarkedPosts] : []),
    ]}
    footer={footer}
  >
    <View>
      <SectionHeading title={strings.created_crew} onPress={() => open.crews('create')} />
      <CrewStrip list={previews.createdCrews} emptyText={strings.created_crew_list_empty} />
    </View>
    <View>
      <SectionHeading title={strings.joined_crew} onPress={() => open.crews('join')} />
      <CrewStrip list={previews.joinedCrews} emptyText={strings.joined_crew_list_empty} />
    </View>
    <View>
      <SectionHeading title={strings.created_feed} onPress={() => open.posts('create')} />
      <FirstPosts
        list={previews.createdPosts}
        emptyText={strings.registered_feed_list_empty}
        onMore={() => open.posts('create')}
      />
    </View>
    {isMine && (
      <View>
        <SectionHeading title={strings.joined_feed} onPress={() => open.posts('join')} />
        <FirstPosts
          list={previews.joinedPosts}
          emptyText={strings.joined_feed_list_empty}
          onMore={() => open.posts('join')}
        />
      </View>
    )}
    {isMine && (
      <View>
        <SectionHeading title={strings.liked_feed} onPress={() => open.posts('like')} />
        <FirstPosts
          list={previews.bookmarkedPosts}
          emptyText={strings.liked_feed_list_empty}
          onMore={() => open.posts('like')}
        />
      </View>
    )}
  </SequentialSections>
);
