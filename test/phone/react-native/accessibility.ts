// Announcements to the screen reader, as a region that browsers read out.
import type { NativeLibrary } from '../library';

const region = document.createElement('div');
region.id = 'announced';
region.role = 'status';
document.documentElement.append(region);

function announce(text: string): void {
  // Browsers read out alerts by themselves.
  const isAlert = (alert: Element) => alert.textContent?.includes(text);
  setTimeout(() => {
    if (![...document.querySelectorAll('[role=alert]')].some(isAlert)) region.textContent = text;
  }, 50);
}

export const accessibility: NativeLibrary = {
  modules: {
    AccessibilityManager: {
      announceForAccessibility: announce,
      announceForAccessibilityWithOptions: announce,
    },
    AccessibilityInfo: { announceForAccessibility: announce },
  },
};
