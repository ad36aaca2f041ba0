import type { Page } from '@playwright/test';
import { type PickedFile, photosOf } from './files';
import { expect, test } from './fixtures';
import { control, field, linkTo, press, said } from './screen';

async function pick(page: Page, files: PickedFile[]) {
  const chooser = page.waitForEvent('filechooser');
  await press(page, /^사진 추가/);
  await (await chooser).setFiles(files);
}

test('a crew is founded once, with another cover and a few friends', async ({
  app,
  page,
  service,
}) => {
  const { world } = service;
  const before = world.crews.length;
  const files = await photosOf(page, service, 3);
  await app.openAs(1, linkTo('uploadcrew'));
  await press(page, '완료');
  await said(page, '필수항목을 입력해주세요');
  await pick(page, files);
  await press(page, '사진 2');

  await press(page, '멤버 초대');
  const people = page.locator('#invitable').getByRole('checkbox');
  await expect(people.nth(3)).toBeVisible();
  const nameOf = async (place: number) =>
    (await people.nth(place).getAttribute('aria-label')) ?? '';
  const names = [await nameOf(1), await nameOf(2)];
  for (const name of names) await press(page, name, 'checkbox');
  // Somebody who is found is one more, and not everybody.
  const third = await nameOf(3);
  await field(page, '팔로잉, 팔로워를 검색해주세요').fill(third);
  await field(page, '팔로잉, 팔로워를 검색해주세요').press('Enter');
  await expect(control(page, third, 'checkbox')).toBeVisible();
  await expect(control(page, names[0] as string, 'checkbox')).toHaveCount(0);
  await press(page, third, 'checkbox');
  await press(page, '완료');
  await expect(control(page, '멤버 초대 (3)')).toBeVisible();

  await field(page, '크루명').fill('해 뜨기 전 북한산');
  await press(page, /^카테고리/);
  await press(page, '등산', 'radio');
  await field(page, '설명').fill('새벽에 오르고 아침을 먹어요');
  await app.picture('crew-form');
  // The service founds it, and nobody hears so.
  app.mayFail();
  service.next('POST /v3/crews', { status: 504, isDone: true });
  await press(page, '완료');
  await said(page, /크루가 생성되었어요/);

  expect(world.crews).toHaveLength(before + 1);
  const crew = world.crews.at(-1);
  expect(crew?.title).toBe('해 뜨기 전 북한산');
  const invited = world.members
    .filter(({ notifications }) =>
      notifications.some(({ notification }) => notification?.crew?.id === crew?.id),
    )
    .map(({ info }) => info.nickname);
  expect(invited.sort()).toEqual([...names, third].sort());
});
