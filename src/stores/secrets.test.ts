import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { getCrews } from '@/api/crews';
import { encryptedLocation } from '@/foundation/location';
import { type Service, startService } from '../../service/testing';
import { createStore } from './root';

let service: Service;
beforeAll(async () => {
  service = await startService();
});
afterAll(() => service.close());

it('writes no token, code, phone number or position into the log, whatever happens', async () => {
  const lines: string[] = [];
  const note = (...values: unknown[]) => {
    lines.push(values.map((value) => JSON.stringify(value) ?? String(value)).join(' '));
  };
  for (const method of ['log', 'warn', 'error'] as const) {
    vi.spyOn(console, method).mockImplementation(note);
  }
  const { AuthStore, ProductStore, UserStore } = createStore();
  const mobile = Number(service.world.member(1).info.mobile);
  const secrets: string[] = [];
  const keep = () => secrets.push(AuthStore.jwt, AuthStore.refreshToken);

  await AuthStore.postUsersSendVerifySmsAsync({ mobile, android_hash_code: '' });
  const code = service.code(mobile) ?? '';
  await AuthStore.postUsersSmsLoginAsync({ mobile, auth_key: '0000' }).catch(() => undefined);
  await AuthStore.postUsersSmsLoginAsync({ mobile, auth_key: code });
  expect(AuthStore.isSignIn).toBe(true);
  keep();
  await AuthStore.postAuthenticationsTokenRefreshAsync(true);
  keep();

  const place = { la: 37.544612, lo: 127.055934 };
  const params = encryptedLocation(place);
  await getCrews({ params });
  expect(service.requests('GET /v3/crews').at(-1)).toMatchObject({ status: 200 });
  const [account, phone, otp] = ['33330198765432', '01087654321', '135791'];
  const holder = { bank_account_holder: '김산들', bank_code: '090', is_default: true };
  const address = { zonecode: '', jibun_address: '', road_address: '', detailed_address: '' };
  await UserStore.postPaymentsBankAccountsAsync({ ...holder, bank_account_number: account });
  await UserStore.postAccountsUsersUseridDeliveryAddressAsync(1, {
    ...address,
    name: '김산들',
    phone_number: phone,
  });
  const identity = { authentication_id: mobile, authentication_otp: otp };
  await AuthStore.postAuthenticationsConfirmAsync(identity, phone).catch(() => undefined);
  secrets.push(account, phone, otp);

  service.next('* *', { status: 500, times: 2 });
  await getCrews({ params }).catch(() => undefined);
  await ProductStore.getStoresProductsAsync(params).catch(() => undefined);
  AuthStore.initializeAuthStore();

  const log = lines.join('\n');
  expect(log).toContain('getStoresProducts');
  for (const secret of [...secrets, String(mobile), String(place.la), String(place.lo)]) {
    expect(secret).toBeTruthy();
    expect(log).not.toContain(secret);
  }
  expect(log).not.toMatch(new RegExp(`\\b${code}\\b`));
});
