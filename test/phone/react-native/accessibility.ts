// Announcements to the screen reader, as a region that browsers read out.
import type { NativeLibrary } from '../library';

const region = document.createElement('div');
region.id = 'announced';
region.role = 'status';
document.documentElement.append(region);

function announce(text: string): void {
  // For journeys that check each announcement.
  window.dispatchEvent(new CustomEvent('announced', { detail: text }));
  // What stands on the screen would be found twice there.
  setTimeout(() => {
    region.textContent = document.body.textContent?.includes(text) ? '' : text;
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
