import { MAX_LENGTH_AUTH_CERTIFICATION_NUMBER } from '@/foundation/config';
import type { IdentityRequest } from '@/records';
import type { PhoneCarrier } from '@/stores/data/options';

/** Seconds for which a code is valid. */
export const CODE_LIFE = 300;
/** A new code can be requested once no more than this many seconds are left. */
const FRESH = 280;

export type IdentityForm = {
  name: string;
  birth: string;
  gender: string;
  carrier?: PhoneCarrier;
  phone: string;
};

/** Stored numbers may lack their leading zero. */
export const shownMobile = (mobile?: string) =>
  !mobile || mobile.startsWith('0') || mobile.length > 10 ? (mobile ?? '') : `0${mobile}`;

export const canRequestCode = ({ name, birth, gender, carrier, phone }: IdentityForm) =>
  Boolean(name && birth && gender && phone && carrier);

export const isCodeFresh = (secondsLeft: number) => secondsLeft > FRESH;

export const isWholeCode = (code: string) => code.length === MAX_LENGTH_AUTH_CERTIFICATION_NUMBER;

export const identityRequest = (form: IdentityForm): IdentityRequest => ({
  name: form.name,
  phone_number: Number(form.phone),
  birthday: form.birth,
  gender_digit: form.gender,
  carrier: form.carrier?.carrier ?? '',
  is_mvno: form.carrier?.is_mvno ?? false,
});
