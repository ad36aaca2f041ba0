type TrackingStatus = 'authorized' | 'refused' | 'undetermined' | 'unavailable';

export async function trackingStatus(): Promise<TrackingStatus> {
  return 'unavailable';
}

export async function askForTracking(): Promise<TrackingStatus> {
  return 'unavailable';
}
