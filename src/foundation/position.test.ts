import { expect, it, vi } from 'vitest';
import * as geolocation from '@/platform/geolocation';
import * as permissions from './permissions';
import { getCurrentGeoLocation } from './position';

it('reports a refused permission without an error, and a missing position with one', async () => {
  const fix = vi.spyOn(geolocation, 'currentPosition').mockRejectedValue(new Error('Too late'));
  const onSuccess = vi.fn();
  const onError = vi.fn();

  const ask = vi.spyOn(permissions, 'requestLocationPermission').mockResolvedValue('denied');
  await getCurrentGeoLocation(onSuccess, onError);
  expect(onError.mock.lastCall).toEqual([]);
  expect(fix).not.toHaveBeenCalled();

  ask.mockResolvedValue('granted');
  await getCurrentGeoLocation(onSuccess, onError);
  expect(onError.mock.lastCall).toEqual([new Error('Too late')]);

  const position = { coords: { latitude: 37.5, longitude: 127 } };
  fix.mockResolvedValue(position);
  await getCurrentGeoLocation(onSuccess);
  expect(onSuccess.mock.calls).toEqual([[position]]);
});
