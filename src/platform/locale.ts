import { getLocales } from 'expo-localization';

/** Language and region as set on the phone, "ko-KR" for one. */
export function deviceLocale(): string {
  return getLocales()[0]?.languageTag ?? '';
}

/** "KR" for one; empty when the phone doesn't tell. */
export function countryCode(): string {
  return getLocales()[0]?.regionCode ?? '';
}
