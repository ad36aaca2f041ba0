import { expect, type Page } from '@playwright/test';
import type { Service } from '../../service/testing';
import { press } from './screen';

/** Where the phone is. */
export const seoulForest = { latitude: 37.5446, longitude: 127.0559 };

/** Opens the map, and waits until it has moved to where the phone is. */
export async function openMap(page: Page) {
  await press(page, '지도보기');
  await expect(page.locator('.leaflet-marker-icon:not([aria-label])')).toBeInViewport();
}

/** The map has come to rest, and its markers are there: both still turn the cards back, or put them away. */
export async function waitForMapIdle(page: Page, service: Service) {
  const asked = () => service.requests('GET /v3/board-locations').length;
  await expect(async () => {
    const before = asked();
    await page.waitForTimeout(1_000);
    expect(asked()).toBe(before);
  }).toPass();
}

/** Lets the phone look for its place until the function that it gives is called. */
export async function delayGeolocation(page: Page): Promise<() => Promise<unknown>> {
  await page.addInitScript(() => {
    const { geolocation } = navigator;
    const find = geolocation.getCurrentPosition.bind(geolocation);
    geolocation.getCurrentPosition = (...found) => {
      const answer = (event: Event) => {
        event.preventDefault();
        find(...found);
      };
      window.addEventListener('found', answer, { once: true });
    };
  });
  // Told again until the app has asked.
  return () =>
    page.waitForFunction(() => !window.dispatchEvent(new Event('found', { cancelable: true })));
}
