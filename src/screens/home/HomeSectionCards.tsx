import { observer } from 'mobx-react-lite';
import type { ReactElement } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { HomeModule } from '@/api/types';
import { DottedPages } from '@/components/basic/DottedPages';
import { PlainCard } from '@/components/post/PlainCard';
import {
  SCREEN_COMMUNITY_FILTERING,
  SCREEN_CREW_DETAIL,
  SCREEN_CREW_FEED_DETAIL,
  SCREEN_FEED_DETAIL,
  SCREEN_FEED_FILTERING,
} from '@/foundation/routes';
import { trackEvent } from '@/foundation/tracking/tracking';
import { openOrReturn } from '@/navigation/moves';
import { useStore } from '@/stores/root';
import { SectionHeading } from './SectionHeading';

type SectionProps = { isRefreshing: boolean; data: HomeModule };

/** What the next card shows of itself at the right edge. */
const NEXT_CARD = 55;

const trackCard = (title = '', content_id: number) =>
  trackEvent('home_content_group', { type: title, content_id });

export const HomeSectionFeed = observer(function HomeSectionFeed({
  isRefreshing,
  data: { title },
}: SectionProps) {
  const { homeFeedList } = useStore().HomeStore;
  return (
    <SectionCards
      title={title}
      isRefreshing={isRefreshing}
      dotsGap={16}
      openAll={() => openOrReturn(SCREEN_FEED_FILTERING, { sortingQuery: 'popular' })}
      cards={homeFeedList.map((post) => (
        <PlainCard
          key={post.id}
          isFramed
          pictureUrl={(post.medias?.[0]?.image ?? post.images?.[0] ?? post.image)?.url}
          title={post.title || post.content}
          details={[post.writer?.nickname, post.area?.dong]}
          onPress={() => {
            trackCard(title, post.id);
            const { crew_board_id: crewFeedId, crew } = post;
            if (crewFeedId && crew?.id) {
              const route = { crewId: crew.id, crewFeedId, entryPoint: 'home' };
              openOrReturn(SCREEN_CREW_FEED_DETAIL, route);
            } else openOrReturn(SCREEN_FEED_DETAIL, { feedId: post.id, entryPoint: 'home' });
          }}
        />
      ))}
    />
  );
});

export const HomeSectionCrew = observer(function HomeSectionCrew({
  isRefreshing,
  data: { title },
}: SectionProps) {
  const { homePopularCrewList } = useStore().HomeStore;
  return (
    <SectionCards
      title={title}
      isRefreshing={isRefreshing}
      dotsGap={20}
      openAll={() =>
        openOrReturn(SCREEN_COMMUNITY_FILTERING, { tabIndex: 1, sortingQuery: 'latest' })
      }
      cards={homePopularCrewList.map((crew) => (
        <PlainCard
          key={crew.id}
          pictureUrl={(crew.images?.[0] ?? crew.image)?.url}
          title={crew.title}
          details={[crew.activity?.name, crew.area?.dong]}
          onPress={() => {
            trackCard(title, crew.id);
            openOrReturn(SCREEN_CREW_DETAIL, { crewId: crew.id, entryPoint: 'home' });
          }}
        />
      ))}
    />
  );
});

type SectionCardsProps = {
  title?: string;
  isRefreshing: boolean;
  dotsGap: number;
  openAll: () => void;
  cards: ReactElement[];
};

function SectionCards({ title, isRefreshing, dotsGap, openAll, cards }: SectionCardsProps) {
  const pageWidth = Math.ceil(useWindowDimensions().width) - NEXT_CARD;
  if (cards.length === 0) return null;
  return (
    <View style={styles.section}>
      <SectionHeading title={title} onPress={openAll} />
      <DottedPages
        count={cards.length}
        pageWidth={pageWidth}
        spaceAfter={NEXT_CARD}
        isRefreshing={isRefreshing}
        dotsGap={dotsGap}
        renderPage={(index) => <View style={styles.page}>{cards[index]}</View>}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  section: { marginBottom: 50 },
  page: { paddingLeft: 20 },
});
