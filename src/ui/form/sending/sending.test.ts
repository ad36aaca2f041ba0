import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { setAccessToken } from '@/api/client';
import { isAccountBlock, isCanceled } from '@/api/errors';
import { postStoresProducts } from '@/api/products';
import type { MediaPick } from '@/platform/media/pick.types';
import type { ProductUploadRequest } from '@/records';
import { ownRequests } from '@/stores/useRequest';
import { type Service, startService } from '../../../../service/testing';
import { type SendingSteps, startSending } from './sending';

let service: Service;
beforeAll(async () => {
  service = await startService();
});
afterAll(() => service.close());
beforeEach(() => {
  service.reset();
  setAccessToken(service.signIn().access);
});

const photo = (): MediaPick => {
  const uri = URL.createObjectURL(new Blob(['photo']));
  const known = { name: 'a.jpg', mime: 'image/jpeg', size: 5, width: 4, height: 3, seconds: 0 };
  return { id: uri, uri, kind: 'image', ...known };
};
const body = { title: '텐트', price: 1, activity_id: 1, category_ids: [1] };

/** Sends a form with one photo. */
function start() {
  const progress: number[] = [];
  const sending = startSending(ownRequests('test'), (done) => progress.push(done));
  const run = async ({ uploadPhotos, sendRecord }: SendingSteps) => {
    const { images } = await uploadPhotos([photo()], { until: 0.5 });
    const sent = { ...body, image_ids: images.map(({ id }) => id) } as ProductUploadRequest;
    return sendRecord((...rest) => postStoresProducts(sent, ...rest), { expects: 201 });
  };
  return { ...sending, progress, end: run(sending.steps).catch((error) => error) };
}

const received = (path: string) => service.requests(path).length;

test('uploads the photos first, refers to them in the record, and only increases the progress', async () => {
  const { end, progress } = start();
  expect((await end).images).toHaveLength(1);
  expect(progress).toEqual([...progress].sort((one, other) => one - other));
  expect(progress.at(-1)).toBe(1);
});

test('cancelling during an upload prevents the record from being sent', async () => {
  service.next('POST /v1/images', { hold: true });
  const { end, cancel } = start();
  await vi.waitFor(() => expect(received('POST /v1/images')).toBe(1));
  cancel();
  expect(isCanceled(await end)).toBe(true);
  await service.release();
  expect(received('POST /v3/stores/products')).toBe(0);
});

test('reports a rejected upload of a blocked account as a normal failure', async () => {
  service.next('POST /v1/images', { status: 403, body: { code: 10302 } });
  expect(isAccountBlock(await start().end)).toBe(false);
});

test('the record cannot be cancelled once it is being sent', async () => {
  service.next('POST /v3/stores/products', { hold: true });
  const { end, cancel, pause } = start();
  await vi.waitFor(() => expect(received('POST /v3/stores/products')).toBe(1));
  pause();
  cancel();
  await service.release();
  expect(await end).toMatchObject({ title: '텐트' });
});

test('does not send the record while paused', async () => {
  for (const isGivenUp of [false, true]) {
    const { end, cancel, pause, resume, progress } = start();
    pause();
    pause();
    await vi.waitFor(() => expect(progress.at(-1)).toBe(0.5));
    await new Promise((resolve) => setTimeout(resolve, 50));
    const before = received('POST /v3/stores/products');
    if (isGivenUp) cancel();
    else resume();
    expect(isCanceled(await end)).toBe(isGivenUp);
    expect(received('POST /v3/stores/products') - before).toBe(isGivenUp ? 0 : 1);
  }
});

test('fails on an unexpected status', async () => {
  service.next('POST /v3/stores/products', { status: 200 });
  const error = await start().end;
  expect(error).toBeInstanceOf(Error);
  expect(isCanceled(error)).toBe(false);
});
