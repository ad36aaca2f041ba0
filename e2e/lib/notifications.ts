import type { Page } from '@playwright/test';

// The push messages of a phone, for all journeys.

type Shown = { title: string; onclick?: () => void };
declare global {
  interface Window {
    /** What the phone shows above the app. */
    shownNotifications: Shown[];
  }
}

/** A phone that allows notifications, and remembers them. */
export async function allowNotifications(page: Page) {
  await page.addInitScript(() => {
    window.shownNotifications = [];
    class PhoneNotification {
      static permission = 'granted';
      static requestPermission = async () => 'granted';
      onclick?: () => void;
      constructor(readonly title: string) {
        window.shownNotifications.push(this);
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
export const shown = (page: Page) =>
  page.evaluate(() => window.shownNotifications.map(({ title }) => title));

/** The user taps what the phone shows. */
export const tapNotification = (page: Page) =>
  page.evaluate(() => window.shownNotifications[0]?.onclick?.());
