export function deviceLocale(): string {
  return globalThis.navigator?.language ?? '';
}

export function countryCode(): string {
  return new Intl.Locale(deviceLocale() || 'und').region ?? '';
}
