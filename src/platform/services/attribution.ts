import { record } from './recorder';

// Attributes installations to advertisements. The vendor's SDK takes the place of `send`.
const send = (call: string, ...args: unknown[]) => record('attribution', call, ...args);

type AttributionOptions = {
  appToken: string;
  environment: 'production' | 'sandbox';
  socialAdsAppId: string;
  readsLinkFromPasteboard: boolean;
  opensDeferredLinks: boolean;
};

/** A link that was tapped before the app was installed. */
type DeferredLink = { address?: string };

/** Some time after the start, the service reports a deferred link if there is one. */
export function start(
  options: AttributionOptions,
  onDeferredLink: (link: DeferredLink) => void,
): void {
  send('start', options, onDeferredLink);
}

/** The address behind a short link of the service. */
export async function resolveLink(address: string): Promise<string> {
  send('resolveLink', address);
  return address;
}

export function event(token: string, revenue?: { amount: number; currency: string }): void {
  send('event', token, revenue);
}
