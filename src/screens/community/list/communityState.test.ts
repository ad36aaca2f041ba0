/*
 * Runs the community reducer through sequences of events and checks the resulting state, without
 * rendering anything. Shared states are built once at the top: the map opened, then a place chosen
 * with its cards. The tests start from these, which works because the reducer returns new objects
 * and leaves its input unchanged. Several tests compare by identity, since an unchanged object
 * means no new render and no reload of markers.
 */
import { expect, it } from 'vitest';
import type { FeedData } from '@/records';
import {
  type CommunityEvent,
  type CommunityState,
  communityReducer,
  initialState,
  listPlace,
} from './communityState';

const here = { id: 1, latitude: 37.5, longitude: 127, count: 2 };
/**
 * Lies at another latitude than the first place, so pressing it isn't taken for the same spot.
 */
const there = { id: 9, latitude: 37.6, longitude: 127, count: 1 };
const region = { latitude: 36, longitude: 128, latitudeDelta: 1, longitudeDelta: 1 };
const elsewhere = { ...region, latitude: 35 };
/**
 * The cast is enough here, because the reducer never looks into a post.
 */
const posts = [{ id: 1 }, { id: 2 }] as FeedData[];

const after = (...events: CommunityEvent[]) => events.reduce(communityReducer, initialState());
/**
 * The first region is accepted in any case, since the posts tab has no marker region yet.
 */
const opened = after({ type: 'map', isShown: true }, { type: 'region', region });
/**
 * The answer must carry the very object that was pressed, as the reducer compares places by
 * identity.
 */
const chosen = communityReducer(communityReducer(opened, { type: 'press', place: here }), {
  type: 'answer',
  place: here,
  cards: { posts },
});

it.each<[string, CommunityEvent, { request: boolean; chosen: boolean; cards: number }]>([
  ['another tab', { type: 'tab', tab: 'crews' }, { request: false, chosen: false, cards: 0 }],
  ['the same tab', { type: 'tab', tab: 'posts' }, { request: false, chosen: false, cards: 0 }],
  ['the map switch', { type: 'map', isShown: false }, { request: false, chosen: false, cards: 0 }],
  ['another filter', { type: 'filter' }, { request: false, chosen: false, cards: 0 }],
  [
    'another region',
    { type: 'region', region: elsewhere },
    { request: false, chosen: false, cards: 0 },
  ],
  ['the same region', { type: 'region', region }, { request: true, chosen: true, cards: 2 }],
  // A marker tapped while new markers are loading still works.
  ['new markers', { type: 'markers' }, { request: true, chosen: false, cards: 2 }],
  [
    'its cards',
    { type: 'answer', place: there, cards: { posts: posts.slice(1) } },
    { request: false, chosen: true, cards: 1 },
  ],
  ['its failure', { type: 'answer', place: there }, { request: false, chosen: true, cards: 2 }],
  ['another marker', { type: 'press', place: here }, { request: true, chosen: true, cards: 2 }],
  ['the list', { type: 'list', isUp: true }, { request: true, chosen: true, cards: 2 }],
])('with one place selected while the cards of another one load: %s', (_, event, expected) => {
  // Before each event, one place is chosen with two cards and the request for another is running,
  // which reads as request true, chosen true, cards 2. Rows that expect exactly this are events
  // that leave all three alone. A second press is among them, since one request runs at a time.
  const pressed = communityReducer(chosen, { type: 'press', place: there });
  const next = communityReducer(pressed, event);
  expect({
    request: next.pressed !== undefined,
    chosen: next.chosen !== undefined,
    cards: next.cards.posts.length,
  }).toEqual(expected);
});

it('new cards and new markers scroll back to the first card', () => {
  // The version goes from 0 to 1 with the cards and to 2 with the markers. Its value doesn't
  // matter, only that it differs.
  expect(chosen.cardsVersion).not.toBe(opened.cardsVersion);
  expect(communityReducer(chosen, { type: 'markers' }).cardsVersion).not.toBe(chosen.cardsVersion);
});

it('loads the cards of a place once, and ignores a stale response', () => {
  // Another id at the same coordinates is still the same spot, so no second request starts.
  expect(communityReducer(chosen, { type: 'press', place: { ...here, id: 2 } })).toBe(chosen);
  const left = communityReducer(communityReducer(opened, { type: 'press', place: here }), {
    type: 'region',
    region: elsewhere,
  });
  // Moving the map has cleared the pressed place, so the late answer matches nothing and the state
  // stays the same object.
  expect(communityReducer(left, { type: 'answer', place: here, cards: { posts } })).toBe(left);
});

it('requests markers only for the open tab, and none before the map was opened', () => {
  const tabs = (state: CommunityState) => Object.keys(state.markerRegions);
  // Before the map is opened, changing the tab or the filter leaves the marker regions empty.
  expect(tabs(after({ type: 'tab', tab: 'crews' }, { type: 'filter' }))).toEqual([]);
  expect(tabs(opened)).toEqual(['posts']);
  const crews = communityReducer(opened, { type: 'tab', tab: 'crews' });
  expect(crews.markerRegions).toEqual({ posts: region, crews: region });
  // Identity matters here: an equal copy of the region would count as new and load the markers
  // again.
  expect(communityReducer(crews, { type: 'tab', tab: 'crews' }).markerRegions).toBe(
    crews.markerRegions,
  );
  // Moving the map updates the open tab alone. The posts keep their old region until their tab is
  // opened again, which then copies the current one.
  const moved = communityReducer(crews, { type: 'region', region: elsewhere });
  expect(moved.markerRegions.posts).toBe(crews.markerRegions.posts);
  expect(moved.markerRegions.crews?.latitude).toBe(35);
});

it('opens the map that a link requests, unless the user has already opened it', () => {
  // Index 1 selects the crews at once, while the map is merely pending until a "map" event
  // follows.
  const requested = after({ type: 'requested', tabIndex: 1, isMapRequested: true });
  expect(requested).toMatchObject({ tab: 'crews', isMapShown: false, isMapPending: true });
  const open = communityReducer(requested, { type: 'map', isShown: true });
  expect(open.isMapPending).toBe(false);
  // Without an index the tab stays as it is, and with the map already open nothing is left to
  // change.
  expect(communityReducer(open, { type: 'requested', isMapRequested: true })).toBe(open);
});

it('the list covers the map, is lowered, or is hidden behind the cards', () => {
  const up = communityReducer(opened, { type: 'list', isUp: true });
  // Two loaded posts hide the list, whatever its own position was.
  expect([initialState(), opened, up, chosen].map(listPlace)).toEqual(['up', 'low', 'up', 'away']);
  // Dropping the cards brings the list back lowered, because isListUp was false all along.
  expect(listPlace(communityReducer(chosen, { type: 'filter' }))).toBe('low');
  expect(listPlace(communityReducer(opened, { type: 'map', isShown: false }))).toBe('up');
});
