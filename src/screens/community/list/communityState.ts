import type { CrewData, FeedData } from '@/records';
import type { Region } from '@/ui/map/map.types';
import { defaultRegion, isSameRegion, isSameSpot, type MapPlace } from './map/mapPlaces';

/** As links number them. */
export const communityTabs = ['posts', 'crews'] as const;
export type CommunityTab = (typeof communityTabs)[number];

/** What is at the chosen place. */
export type Cards = { posts: readonly FeedData[]; crews: readonly CrewData[] };

export type CommunityState = {
  tab: CommunityTab;
  isMapShown: boolean;
  /** From then on there is a map, also below the list. */
  hasOpenedMap: boolean;
  /** A link has asked for the map, which opens in a moment. */
  isMapDue: boolean;
  /** Over the map, the list is pulled up or shows only its title. */
  isListUp: boolean;
  /** What the map last came to rest on. */
  region: Region;
  /** Where each tab's markers are wanted: a new record asks for them anew. */
  wanted: Partial<Record<CommunityTab, Region>>;
  /** Its cards are on their way. */
  pressed?: MapPlace;
  chosen?: MapPlace;
  cards: Cards;
  /** Another number turns the cards back to the first. */
  deal: number;
};

export type CommunityEvent =
  /** What a link or another screen wants to see. */
  | { type: 'asked'; tabIndex?: number; isMapWanted: boolean }
  | { type: 'tab'; tab: CommunityTab }
  | { type: 'map'; isShown: boolean }
  | { type: 'list'; isUp: boolean }
  | { type: 'filter' }
  | { type: 'region'; region: Region }
  | { type: 'markers' }
  | { type: 'press'; place: MapPlace }
  /** Without cards, the request has failed. */
  | { type: 'answer'; place: MapPlace; cards?: Partial<Cards> }
  /** A post or crew has changed or gone, wherever that was. */
  | { type: 'change'; edit: (cards: Cards) => Cards };

const noCards: Cards = { posts: [], crews: [] };

export const firstState = (tabIndex = 0): CommunityState => ({
  tab: communityTabs[tabIndex] ?? 'posts',
  isMapShown: false,
  hasOpenedMap: false,
  isMapDue: false,
  isListUp: true,
  region: defaultRegion,
  wanted: {},
  cards: noCards,
  deal: 0,
});

/** What list, map and cards do next. */
export function communityReducer(state: CommunityState, event: CommunityEvent): CommunityState {
  switch (event.type) {
    case 'asked': {
      const tab = communityTabs[event.tabIndex ?? -1] ?? state.tab;
      const next = tab === state.tab ? state : withTab(state, tab);
      return event.isMapWanted && !state.isMapShown ? { ...next, isMapDue: true } : next;
    }
    case 'tab':
      return withTab(state, event.tab);
    case 'map':
      return {
        ...withoutCards(state),
        isMapShown: event.isShown,
        hasOpenedMap: state.hasOpenedMap || event.isShown,
        isMapDue: false,
        isListUp: !event.isShown,
      };
    case 'list':
      return { ...state, isListUp: event.isUp };
    case 'filter':
      return withoutCards(state);
    case 'region': {
      const { region } = event;
      if (state.wanted[state.tab] && isSameRegion(region, state.region)) return state;
      return {
        ...withoutCards(state),
        region,
        wanted: { ...state.wanted, [state.tab]: { ...region } },
      };
    }
    case 'markers':
      return { ...state, chosen: undefined, deal: state.deal + 1 };
    case 'press': {
      const isIgnored = state.pressed || isSameSpot(event.place, state.chosen);
      return isIgnored ? state : { ...state, pressed: event.place };
    }
    case 'answer': {
      const { place, cards } = event;
      if (place !== state.pressed) return state;
      if (!cards) return { ...state, pressed: undefined };
      return {
        ...state,
        pressed: undefined,
        chosen: place,
        cards: { ...noCards, ...cards },
        deal: state.deal + 1,
      };
    }
    case 'change':
      return state.cards === noCards ? state : { ...state, cards: event.edit(state.cards) };
  }
}

function withoutCards(state: CommunityState): CommunityState {
  const { pressed, chosen, cards } = state;
  if (!pressed && !chosen && cards === noCards) return state;
  return { ...state, pressed: undefined, chosen: undefined, cards: noCards };
}

function withTab(state: CommunityState, tab: CommunityTab): CommunityState {
  const { hasOpenedMap, region, wanted } = state;
  const isNew = hasOpenedMap && tab !== state.tab;
  return {
    ...withoutCards(state),
    tab,
    wanted: isNew ? { ...wanted, [tab]: { ...region } } : wanted,
  };
}

/** Over everything, as a title at the lower edge, or out of the way of the cards. */
export type ListPlace = 'up' | 'low' | 'away';

export function listPlace({ tab, cards, isListUp }: CommunityState): ListPlace {
  if (cards[tab].length > 0) return 'away';
  return isListUp ? 'up' : 'low';
}
