import { expect, type Page } from '@playwright/test';
import type { Service } from '../../service/testing';
import { press } from './screen';

/** The simulated location of the phone. */
export const seoulForest = { latitude: 37.5446, longitude: 127.0559 };

/** The marker of the phone's own position. */
export const ownPosition = (page: Page) => page.getByRole('img', { name: '내 위치' });

/** Opens the map and waits until it shows the phone's location. */
export async function openMap(page: Page) {
  await press(page, '지도보기');
  await expect(ownPosition(page)).toBeInViewport();
}

/**
 * Waits until the map has stopped and loaded its markers: until then it can still close the cards.
 */
export async function waitForMapIdle(page: Page, service: Service) {
  const markerRequests = () => service.requests('GET /v3/board-locations').length;
  await expect(async () => {
    const before = markerRequests();
    expect(before).toBeGreaterThan(0);
    await page.waitForTimeout(1_000);
    expect(markerRequests()).toBe(before);
  }).toPass();
}

/**
 * Delays the phone's location until the returned function is called. With `false`, no location is
 * found.
 */
export async function delayGeolocation(
  page: Page,
): Promise<(isFound?: boolean) => Promise<unknown>> {
  await page.addInitScript(() => {
    const { geolocation } = navigator;
    const find = geolocation.getCurrentPosition.bind(geolocation);
    geolocation.getCurrentPosition = (onFound, onError, options) => {
      const answer = (event: Event) => {
        event.preventDefault();
        if ((event as CustomEvent<boolean>).detail) find(onFound, onError, options);
        else onError?.({ code: 2, message: 'unavailable' } as GeolocationPositionError);
      };
      window.addEventListener('found', answer, { once: true });
    };
  });
  // Repeated until the app has requested the location.
  return (isFound = true) =>
    page.waitForFunction(
      (detail) => !window.dispatchEvent(new CustomEvent('found', { cancelable: true, detail })),
      isFound,
    );
}
