import type { Page } from '@playwright/test';

// Push messages and notifications, simulated for several journeys.

type Shown = { title: string; options: NotificationOptions; onclick?: () => void };
declare global {
  interface Window {
    /** The notifications that are currently shown. */
    shownNotifications: Shown[];
  }
}

/** Replaces the browser's notifications by ones that are allowed and recorded. */
export async function allowNotifications(page: Page) {
  await page.addInitScript(() => {
    window.shownNotifications = [];
    class PhoneNotification {
      static permission = 'granted';
      static requestPermission = async () => 'granted';
      onclick?: () => void;
      constructor(
        readonly title: string,
        readonly options: NotificationOptions,
      ) {
        const others = window.shownNotifications.filter((each) => each.options.tag !== options.tag);
        window.shownNotifications = [...others, this];
      }
      close() {
        window.shownNotifications = window.shownNotifications.filter((each) => each !== this);
      }
    }
    Object.assign(window, { Notification: PhoneNotification });
  });
}

export const receivePush = (page: Page, id: string, title: string, data: Record<string, string>) =>
  page.evaluate(
    (detail) => {
      window.dispatchEvent(new CustomEvent('push', { detail }));
    },
    { id, title, body: title, data },
  );
export const shownTitles = (page: Page) =>
  page.evaluate(() => window.shownNotifications.map(({ title }) => title));

/** Taps the first notification. */
export const tapNotification = (page: Page) =>
  page.evaluate(() => window.shownNotifications[0]?.onclick?.());
