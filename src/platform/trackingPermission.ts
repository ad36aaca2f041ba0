import {
  getTrackingPermissionsAsync,
  isAvailable,
  type PermissionResponse,
  requestTrackingPermissionsAsync,
} from 'expo-tracking-transparency';

export type TrackingStatus = 'authorized' | 'refused' | 'undetermined' | 'unavailable';

const statusOf = ({ granted, canAskAgain }: PermissionResponse): TrackingStatus => {
  if (granted) return 'authorized';
  return canAskAgain ? 'undetermined' : 'refused';
};

export async function trackingStatus(): Promise<TrackingStatus> {
  return isAvailable() ? statusOf(await getTrackingPermissionsAsync()) : 'unavailable';
}

/** iOS asks only once; later calls answer the same. */
export async function askForTracking(): Promise<TrackingStatus> {
  return statusOf(await requestTrackingPermissionsAsync());
}
