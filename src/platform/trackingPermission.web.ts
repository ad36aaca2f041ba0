import type { TrackingStatus } from './trackingPermission';

export async function trackingStatus(): Promise<TrackingStatus> {
  return 'unavailable';
}

export async function askForTracking(): Promise<TrackingStatus> {
  return 'unavailable';
}
