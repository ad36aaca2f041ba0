/*
 * Checks clustering without a map, by passing regions and a width to the function that
 * `createClusters` returns. Clusters are compared by label and single markers by key, sorted so
 * that order doesn't matter.
 */
import { describe, expect, it } from 'vitest';
import { createClusters, isCluster } from './clusters';
import type { MapMarker } from './map.types';

const WIDTH = 390;
const seoul = { latitude: 37.55, longitude: 127, latitudeDelta: 0.3, longitudeDelta: 0.3 };
const at = (key: string, latitude: number, longitude: number, more?: Partial<MapMarker>) => ({
  key,
  latitude,
  longitude,
  size: 40,
  label: key,
  drawing: null,
  ...more,
});

describe('createClusters', () => {
  const markers = [
    at('one', 37.55, 127),
    at('neighbour', 37.5501, 127.0001),
    at('away', 37.65, 127.1),
    at('Busan', 35.17, 129.17),
    at('me', 37.55, 127, { isAlone: true }),
  ];
  const seenIn = createClusters(markers);
  const keys = (shown: readonly MapMarker[]) =>
    shown.map((marker) => (isCluster(marker) ? marker.label : marker.key)).sort();

  // The region is at about zoom 10.8, where 0.1° is some 73 points at level 10, beyond the radius
  // of 40. Busan lies outside the box, and 'me' is exempt from clustering.
  it('clusters overlapping markers, and leaves out those outside of the region', () => {
    expect(keys(seenIn(seoul, WIDTH))).toEqual(['2개 모아 보기', 'away', 'me']);
  });

  it.each([
    [19.9, 1],
    [20.1, 2],
  ])('at zoom %d, neighbouring markers are shown as %d', (zoom, count) => {
    const next = [at('door', 37.55, 127), at('next door', 37.55, 127.000_01)];
    // Inverts `zoomOf`. The latitude span is doubled to stay above `MIN_SPAN`, so that the zoom
    // alone decides: at 20.1 the longitude span is about 0.00049.
    const longitudeDelta = (360 * WIDTH) / (256 * 2 ** zoom);
    const close = { ...seoul, longitudeDelta, latitudeDelta: 2 * longitudeDelta };
    expect(createClusters(next)(close, WIDTH)).toHaveLength(count);
  });

  it('separates the markers of a cluster in the region that it zooms to', () => {
    const cluster = seenIn(seoul, WIDTH).find(isCluster);
    const close = cluster?.regionOfAll() ?? seoul;
    // The map leaves margins around them.
    const shown = {
      ...close,
      latitudeDelta: 3 * close.latitudeDelta,
      longitudeDelta: 3 * close.longitudeDelta,
    };
    // The tripled latitude span is about 0.0003, below `MIN_SPAN`, so nothing is clustered.
    expect(keys(seenIn(shown, WIDTH))).toEqual(['me', 'neighbour', 'one']);
  });
});
