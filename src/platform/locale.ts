import { getLocales } from 'expo-localization';

/** Language and region of the phone, such as "ko-KR". */
export function deviceLocale(): string {
  return getLocales()[0]?.languageTag ?? '';
}

/** Such as "KR"; empty if unknown. */
export function countryCode(): string {
  return getLocales()[0]?.regionCode ?? '';
}
