import { observer } from 'mobx-react-lite';
import type { ReactElement } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { CrewListItem } from '@/components/crew/CrewListItem';
import { FeedListItem } from '@/components/post/FeedListItem';
import { SCREEN_COMMUNITY_FILTERING, SCREEN_FEED_FILTERING } from '@/foundation/routes';
import { openOrReturn } from '@/navigation/moves';
import type { HomeModule } from '@/records';
import { useStore } from '@/stores/root';
import { DottedPages } from '@/ui/basic/DottedPages';
import { SectionHeading } from '@/ui/page/SectionHeading';

type SectionProps = { isRefreshing: boolean; data: HomeModule };

/** The visible part of the next card at the right edge. */
const NEXT_CARD = 55;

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
        <FeedListItem
          key={post.id}
          data={post}
          screen="home"
          sectionTitle={title}
          entryPoint="home"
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
        <CrewListItem key={crew.id} data={crew} isHome sectionTitle={title} entryPoint="home" />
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
  page: { flexGrow: 1, paddingLeft: 20 },
});
