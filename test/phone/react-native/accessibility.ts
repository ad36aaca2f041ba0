// Announcements to the screen reader, as a region that browsers read out.
import type { NativeLibrary } from '../library';
import { hasReader } from '../settings';
import { inApp } from '../thread';

/** Milliseconds after which an announcement has been read. */
const READ = 2_000;

const region = document.createElement('div');
region.id = 'announced';
region.role = 'status';
document.documentElement.append(region);

let reading: ReturnType<typeof setTimeout>;
function announce(text: string): void {
  // For journeys that check each announcement.
  window.dispatchEvent(new CustomEvent('announced', { detail: text }));
  // A journey would find a text twice that also stands on the screen, such as a toast that comes again.
  region.replaceChildren();
  clearTimeout(reading);
  reading = setTimeout(() => {
    const shown = [...document.querySelectorAll('.text')].map(({ textContent }) => textContent);
    shown.sort((one, other) => other.length - one.length);
    const rest = shown.reduce((left, each) => left.replace(each, ''), text);
    region.textContent = rest.trim() ? text : '';
    reading = setTimeout(() => region.replaceChildren(), READ);
  }, 50);
}

/** The screen reader reads what the app moves it to. */
export function readOut(label?: string | null): void {
  if (hasReader && label) announce(label);
}

const tellReader = (tell: (isOn: boolean) => void) => inApp(() => tell(hasReader));

export const accessibility: NativeLibrary = {
  modules: {
    AccessibilityManager: {
      announceForAccessibility: announce,
      announceForAccessibilityWithOptions: announce,
      getCurrentVoiceOverState: tellReader,
    },
    AccessibilityInfo: {
      announceForAccessibility: announce,
      isTouchExplorationEnabled: tellReader,
    },
  },
};
