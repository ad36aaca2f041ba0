import type { CrewData, FeedData } from '@/records';
import type { Region } from '@/ui/map/map.types';
import { defaultRegion, isSameRegion, isSameSpot, type MapPlace } from './map/mapPlaces';

/** In the order of the tab indexes in links. */
export const communityTabs = ['posts', 'crews'] as const;
export type CommunityTab = (typeof communityTabs)[number];

/** The posts or crews at the selected place. */
export type Cards = { posts: readonly FeedData[]; crews: readonly CrewData[] };

export type CommunityState = {
  tab: CommunityTab;
  isMapShown: boolean;
  /** Set when the map is first opened; it then stays mounted below the list. */
  hasOpenedMap: boolean;
  /** A link has requested the map, which opens after a delay. */
  isMapPending: boolean;
  /** Over the map, the list is either up or shows only its title. */
  isListUp: boolean;
  /** The map's current region. */
  region: Region;
  /** The region of each tab's markers. A new object reloads them. */
  markerRegions: Partial<Record<CommunityTab, Region>>;
  /** The tapped place, while its cards are loading. */
  pressed?: MapPlace;
  chosen?: MapPlace;
  cards: Cards;
  /** Changing this number scrolls the cards back to the first one. */
  cardsVersion: number;
};

export type CommunityEvent =
  /** A link or another screen has requested a tab or the map. */
  | { type: 'requested'; tabIndex?: number; isMapRequested: boolean }
  | { type: 'tab'; tab: CommunityTab }
  | { type: 'map'; isShown: boolean }
  | { type: 'list'; isUp: boolean }
  | { type: 'filter' }
  | { type: 'region'; region: Region }
  /** The map's markers have been loaded again. */
  | { type: 'markers' }
  | { type: 'press'; place: MapPlace }
  /** Without cards, the request has failed. */
  | { type: 'answer'; place: MapPlace; cards?: Partial<Cards> }
  /** A post or crew was changed or removed somewhere in the app. */
  | { type: 'change'; edit: (cards: Cards) => Cards };

const noCards: Cards = { posts: [], crews: [] };

export const initialState = (tabIndex = 0): CommunityState => ({
  tab: communityTabs[tabIndex] ?? 'posts',
  isMapShown: false,
  hasOpenedMap: false,
  isMapPending: false,
  isListUp: true,
  region: defaultRegion,
  markerRegions: {},
  cards: noCards,
  cardsVersion: 0,
});

/** The state of list, map and cards. */
export function communityReducer(state: CommunityState, event: CommunityEvent): CommunityState {
  switch (event.type) {
    case 'requested': {
      const tab = communityTabs[event.tabIndex ?? -1] ?? state.tab;
      const next = tab === state.tab ? state : withTab(state, tab);
      return event.isMapRequested && !state.isMapShown ? { ...next, isMapPending: true } : next;
    }
    case 'tab':
      return withTab(state, event.tab);
    case 'map':
      return {
        ...withoutCards(state),
        isMapShown: event.isShown,
        hasOpenedMap: state.hasOpenedMap || event.isShown,
        isMapPending: false,
        isListUp: !event.isShown,
      };
    case 'list':
      return { ...state, isListUp: event.isUp };
    case 'filter':
      return withoutCards(state);
    case 'region': {
      const { region } = event;
      if (state.markerRegions[state.tab] && isSameRegion(region, state.region)) return state;
      return {
        ...withoutCards(state),
        region,
        markerRegions: { ...state.markerRegions, [state.tab]: { ...region } },
      };
    }
    case 'markers':
      return { ...state, chosen: undefined, cardsVersion: state.cardsVersion + 1 };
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
        cardsVersion: state.cardsVersion + 1,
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
  const { hasOpenedMap, region, markerRegions } = state;
  const isNew = hasOpenedMap && tab !== state.tab;
  return {
    ...withoutCards(state),
    tab,
    markerRegions: isNew ? { ...markerRegions, [tab]: { ...region } } : markerRegions,
  };
}

/** Full height, only its title at the lower edge, or hidden behind the cards. */
export type ListPlace = 'up' | 'low' | 'away';

export function listPlace({ tab, cards, isListUp }: CommunityState): ListPlace {
  if (cards[tab].length > 0) return 'away';
  return isListUp ? 'up' : 'low';
}
