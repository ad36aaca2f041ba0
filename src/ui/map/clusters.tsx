import Supercluster from 'supercluster';
import { labels } from '../basic/labels';
import { CLUSTER_SIZE, ClusterMark } from './ClusterMark';
import type { MapMarker, Region } from './map.types';
import { regionAround, zoomOf } from './regions';

/** Markers closer than this on the screen are clustered. */
const RADIUS = 40;
/** Beyond this zoom level nothing is clustered. */
const MAX_ZOOM = 20;
const MIN_SPAN = 0.0005;

type Cluster = MapMarker & {
  /** The region that shows all markers of the cluster. */
  regionOfAll: () => Region;
};

export const isCluster = (marker: MapMarker): marker is Cluster => 'regionOfAll' in marker;

/** Returns the markers and clusters for a region at a given map width. */
export function createClusters(markers: readonly MapMarker[]) {
  const alone = markers.filter(({ isAlone }) => isAlone);
  const index = new Supercluster<MapMarker>({ radius: RADIUS, maxZoom: MAX_ZOOM, extent: 256 });
  index.load(
    markers
      .filter(({ isAlone }) => !isAlone)
      .map((marker) => ({
        type: 'Feature',
        properties: marker,
        geometry: { type: 'Point', coordinates: [marker.longitude, marker.latitude] },
      })),
  );

  const clusterOf = (
    id: number,
    count: number,
    [longitude = 0, latitude = 0]: number[],
  ): Cluster => ({
    key: `cluster-${id}`,
    latitude,
    longitude,
    size: CLUSTER_SIZE,
    label: labels.cluster(count),
    drawing: <ClusterMark count={count} />,
    regionOfAll: () => {
      const leaves = index.getLeaves(id, Number.POSITIVE_INFINITY);
      const members = leaves.map(({ properties }) => properties as MapMarker);
      // Small enough to separate next-door neighbours, even with the map's margins.
      return regionAround(members, MIN_SPAN / 16);
    },
  });

  return (region: Region, width: number): readonly MapMarker[] => {
    const { latitude, longitude, latitudeDelta, longitudeDelta } = region;
    const zoom = zoomOf(region, width);
    const isClose = latitudeDelta < MIN_SPAN || zoom > MAX_ZOOM;
    const box: [number, number, number, number] = [
      longitude - longitudeDelta,
      latitude - latitudeDelta,
      longitude + longitudeDelta,
      latitude + latitudeDelta,
    ];
    const seen = index
      .getClusters(box, isClose ? MAX_ZOOM + 1 : zoom)
      .map(({ properties, geometry }) =>
        'cluster_id' in properties
          ? clusterOf(properties.cluster_id, properties.point_count, geometry.coordinates)
          : (properties as MapMarker),
      );
    return [...seen, ...alone];
  };
}
