import type { Page } from '@playwright/test';
import type { Service } from '../service/testing';
import { type PickedFile, pickFiles, tentPhotos } from './lib/files';
import { expect, test } from './lib/fixtures';
import { byId, ME } from './lib/records';
import {
  control,
  expectNoText,
  expectText,
  field,
  linkTo,
  openForm,
  openMenu,
  press,
} from './lib/screen';

/** The crew that the user owns. */
const ownCrew = ({ world }: Service) => byId(world.crews, 1);

const title = (page: Page, name: string) => control(page, name, 'heading');
const card = (page: Page, name: string) =>
  page.getByRole('link', { name: new RegExp(`^${name}, .*멤버 [\\d,]+명`) });

const MISSING = 'rgb(255, 17, 0)';

async function pick(page: Page, files: PickedFile[]) {
  await pickFiles(page, /^사진 추가/, files);
  await control(page, `사진 ${files.length} 삭제`).waitFor({ state: 'attached' });
}

const openCrew = (page: Page) => openForm(page, /^크루 만들기/);

/** Waits until the sheet has closed: until then it catches further taps. */
async function chooseActivity(page: Page, name: string) {
  await press(page, /^카테고리/);
  await press(page, name, 'radio');
  await expect(control(page, name, 'radio')).toHaveCount(0);
}

async function fillIn(page: Page, name: string) {
  await field(page, '크루명').fill(name);
  await chooseActivity(page, '등산');
  await field(page, '설명').fill('새벽에 오르고 아침을 먹어요');
}

test('a crew is created once, with the chosen cover photo and the invited members', async ({
  app,
  page,
  service,
}) => {
  const NAME = '해 뜨기 전 북한산';
  const { world } = service;
  const before = world.crews.length;
  const files = await tentPhotos(page, service, 5);
  await app.openAs();
  await openCrew(page);
  await control(page, '완료').click({ trial: true });
  await control(page, '완료').press('Enter');
  await expectText(page, '필수항목을 입력해주세요');
  for (const name of ['크루명', '카테고리', '설명']) {
    await expect(page.getByText(`${name}*`)).toHaveCSS('color', MISSING);
  }
  const focused = page.locator(':focus');
  await page.keyboard.press('Tab');
  await expect(focused).toHaveAccessibleName('사진 추가 0/5, 필수항목');
  await page.keyboard.press('Tab');
  await page.keyboard.press('Tab');
  await expect(focused).toHaveAccessibleName('크루명, 필수항목');
  await page.keyboard.type('산');
  await expect(focused).toHaveAccessibleName('크루명');
  await pick(page, files);
  await press(page, '사진 2');

  await press(page, '멤버 초대');
  const people = page.locator('#invitable').getByRole('checkbox');
  await expect(people.nth(3)).toBeVisible();
  const nameOf = async (place: number) =>
    (await people.nth(place).getAttribute('aria-label')) ?? '';
  const names = [await nameOf(1), await nameOf(2)];
  for (const name of names) await press(page, name, 'checkbox');
  // A tap anywhere on the row toggles it, except on the picture and the name.
  await people.nth(1).click({ position: { x: 200, y: 50 } });
  await expect(people.nth(1)).not.toBeChecked();
  await people.nth(1).click({ position: { x: 200, y: 50 } });
  await press(page, names[0] as string, 'link');
  await expect(page.getByRole('heading', { name: names[0] }).last()).toBeVisible();
  await press(page, '뒤로');
  await expect(people.nth(1)).toBeChecked();
  // In a search "select all" adds the members found, and keeps the ones chosen before.
  const third = await nameOf(3);
  await field(page, '팔로잉, 팔로워를 검색해주세요').fill(third);
  await field(page, '팔로잉, 팔로워를 검색해주세요').press('Enter');
  await expect(control(page, names[0] as string, 'checkbox')).toHaveCount(0);
  await expect(control(page, third, 'checkbox')).toBeVisible();
  await press(page, '전체 선택', 'checkbox');
  await press(page, '완료');
  await expect(control(page, '멤버 초대 (3)')).toBeVisible();

  await fillIn(page, NAME);
  await app.screenshot('crew-form');
  // The crew is created but the response is lost.
  app.allowErrors();
  service.next('POST /v3/crews', { status: 504, isDone: true });
  await press(page, '완료');
  await expectText(page, "'성수동1가'로 크루가 생성되었어요");
  await expect(title(page, NAME)).toBeVisible();
  await press(page, '닫기');
  await expect(control(page, '커뮤니티', 'tab')).toBeVisible();

  expect(world.crews).toHaveLength(before + 1);
  const crew = world.crews.at(-1);
  expect(crew?.title).toBe(NAME);
  const photos = crew?.images.map(({ id = 0 }) => id) ?? [];
  expect(photos.indexOf(Math.min(...photos))).toBe(1);
  const invited = world.members
    .filter(({ notifications }) =>
      notifications.some(({ notification }) => notification?.crew?.id === crew?.id),
    )
    .map(({ info }) => info.nickname);
  expect(invited.sort()).toEqual([...names, third].sort());
});

test('"select all" in a search applies to all results, including pages not loaded yet', async ({
  app,
  page,
  service,
}) => {
  await app.openAs(2);
  await openCrew(page);
  await press(page, '멤버 초대');
  const all = control(page, '전체 선택', 'checkbox');
  const one = page.locator('#invitable').getByRole('checkbox').nth(1);
  await press(page, '전체 선택', 'checkbox');
  await press(page, '완료');
  const invite = control(page, /^멤버 초대 \(\d+\)$/);
  const countOf = async () => Number((await invite.textContent())?.match(/\d+/)?.[0]);
  const everybody = await countOf();

  await invite.click();
  const found = page.waitForResponse(/keyword=/);
  await field(page, '팔로잉, 팔로워를 검색해주세요').fill('리');
  await field(page, '팔로잉, 팔로워를 검색해주세요').press('Enter');
  const { total_count, next } = await (await found).json();
  expect(next).toBeTruthy();
  await expect(all).toBeChecked();

  service.next('GET /accounts/users/:userId/related-users', { hold: true });
  await press(page, '전체 선택', 'checkbox');
  await expect(all).not.toBeChecked();
  await expect(control(page, '완료')).toBeDisabled();
  service.release();
  await expect(one).not.toBeChecked();
  await press(page, '완료');
  await expect.poll(countOf).toBe(everybody - total_count);
});

test('closing the form during creation cancels it only before the crew was requested', async ({
  app,
  page,
  service,
}) => {
  const { world } = service;
  const crewNamed = (name: string) => world.crews.filter((crew) => crew.title === name);
  const files = await tentPhotos(page, service, 1);
  const openFilled = async (name: string) => {
    await openCrew(page);
    await pick(page, files);
    await fillIn(page, name);
  };
  await app.openAs();

  await openFilled('사진까지만');
  await press(page, '닫기');
  await expectText(page, /^등록을 취소하시겠나요/);
  await press(page, '아니오');
  await app.openLink('messengerlist');
  await expectText(page, /^등록을 취소하시겠나요/);
  await press(page, '아니오');
  await expect(field(page, '크루명')).toHaveValue('사진까지만');
  service.next('POST /v1/images', { hold: true });
  await press(page, '완료');
  await expect.poll(() => service.requests('POST /v1/images')).toHaveLength(1);
  await press(page, '닫기');
  await press(page, '네, 삭제할게요');
  await expect(control(page, '커뮤니티', 'tab')).toBeVisible();
  await service.release();

  // From here on the request has been sent, so the crew is created in any case.
  await openFilled('답을 못 듣고');
  service.next('POST /v3/crews', { hold: true });
  await press(page, '완료');
  await expect.poll(() => service.requests('POST /v3/crews')).toHaveLength(1);
  await press(page, '닫기');
  await press(page, '네, 삭제할게요');
  await expect(control(page, '커뮤니티', 'tab')).toBeVisible();
  await service.release();
  await expectText(page, /크루가 생성되었어요/);

  await openFilled('초대하는 동안');
  app.allowErrors();
  service.next('POST /crews/:crewId/members/invite', { status: 500, hold: true });
  await press(page, '완료');
  await expect.poll(() => service.requests('POST /crews/*/members/invite')).toHaveLength(2);
  await press(page, '닫기');
  await expect(title(page, '초대하는 동안')).toBeVisible();
  await service.release();
  await expectText(page, '실패하였습니다');
  await expect(title(page, '초대하는 동안')).toBeVisible();

  expect(crewNamed('사진까지만')).toEqual([]);
  expect(crewNamed('답을 못 듣고')).toHaveLength(1);
  expect(crewNamed('초대하는 동안')).toHaveLength(1);
});

test('an edited crew is updated in the list at once, and a deleted one disappears from it', async ({
  app,
  page,
  service,
}) => {
  const crew = ownCrew(service);
  // Puts the crew at the top of the list, which is sorted by date.
  crew.created_at = service.world.now();
  const [, second] = crew.images;
  crew.images.push({ id: 1, url: `${service.origin}/pictures/tent-120.JPEG` });
  await app.openAs();
  await press(page, '커뮤니티', 'tab');
  await press(page, '크루', 'tab');
  await card(page, crew.title ?? '').click();
  // The name is drawn on the first photo only.
  await control(page, '사진 1/3').hover();
  await page.mouse.wheel(390, 0);
  await expect(title(page, crew.title ?? '')).not.toBeInViewport();
  await openMenu(page);
  await press(page, '수정하기');
  await expect(field(page, '크루명')).toHaveValue(crew.title ?? '');
  // Line breaks, as in pasted text, are removed.
  await field(page, '크루명').fill('성수\n밤 산책\n');
  await press(page, '사진 2');
  await press(page, '사진 3 삭제');
  await chooseActivity(page, '등산');
  await press(page, '완료');
  await expect(title(page, '성수밤 산책')).toBeInViewport();
  expect(crew).toMatchObject({ title: '성수밤 산책', activity: { name: '등산' } });
  expect(crew.images[0]).toEqual(second);

  const requestsBefore = service.requests('GET /v3/crews').length;
  await press(page, '닫기');
  await expect(card(page, '성수밤 산책, 등산')).toBeVisible();
  const [address = ''] = (second?.url ?? '').split(/\.\w+$/);
  await expect(card(page, '성수밤 산책').locator('img').first()).toHaveAttribute(
    'src',
    new RegExp(address.split('/').at(-1) ?? ''),
  );
  expect(service.requests('GET /v3/crews')).toHaveLength(requestsBefore);

  await card(page, '성수밤 산책').click();
  await openMenu(page);
  await press(page, '설정하기');
  await press(page, '크루 삭제');
  // The crew's page closes even if the user goes back to it before the response.
  app.allowErrors();
  service.next('DELETE /v3/crews/*', { hold: true });
  await press(page, '네, 삭제할게요');
  await expect.poll(() => service.requests('DELETE /v3/crews/*')).toHaveLength(1);
  await press(page, '뒤로');
  await expect(title(page, '성수밤 산책')).toBeVisible();
  service.release();
  await expectText(page, '크루가 삭제되었어요');
  await expect(control(page, '크루', 'tab')).toBeVisible();
  await expect(card(page, '성수밤 산책')).toHaveCount(0);
  expect(service.world.crews).not.toContain(crew);
});

test('the owner of a crew removes, blocks, unblocks and invites members', async ({
  app,
  page,
  service,
}) => {
  const { world } = service;
  const crew = ownCrew(service);
  const others = world.members.filter(({ id }) => !crew.members.has(id) && !crew.invited.has(id));
  const friend = others.find(({ follows }) => follows.has(ME));
  const strangers = others.filter((each) => each !== friend);
  // More blocked members than fit on one page.
  crew.blocked = new Set(strangers.slice(0, 32).map(({ id }) => id));
  const [kicked, gone] = [...crew.members].slice(1, 3).map(world.member);
  if (!kicked || !gone || !friend) throw new Error('Too few people');
  kicked.info.nickname = '<b>산<>들</b>';

  await app.openAs(ME, linkTo('crew/1'));
  await press(page, `멤버 ${crew.members.size}명`, 'link');
  await press(page, `${kicked.info.nickname}, 더보기`);
  await press(page, '강퇴하기');
  await expectText(page, /^<b>산<>들<\/b>님을 강퇴하시겠나요/);
  await press(page, '네, 강퇴할게요');
  await expectText(page, '<b>산<>들</b>님을 강퇴했어요');
  await expect(control(page, `${kicked.info.nickname}, 더보기`)).toHaveCount(0);
  // This member has left the crew a moment ago.
  crew.members.delete(gone.id);
  await press(page, `${gone.info.nickname}, 더보기`);
  await press(page, '크루 차단하기');
  await press(page, '네, 차단할게요');
  await expectText(page, `${gone.info.nickname}님을 크루에서 차단했어요`);
  expect([crew.members.has(kicked.id), crew.blocked.has(gone.id)]).toEqual([false, true]);
  await press(page, '뒤로');
  await expect(control(page, `멤버 ${crew.members.size}명`, 'link')).toBeVisible();

  await openMenu(page);
  await press(page, '설정하기');
  await press(page, '차단한 크루 멤버');
  const release = page.locator('#blocked-members').getByRole('button', { name: / 해제$/ });
  for (let left = crew.blocked.size; left > 0; left -= 1) {
    const name = (await release.first().getAttribute('aria-label')) ?? '';
    await press(page, name);
    await expect(control(page, name)).toHaveCount(0);
    expect(crew.blocked.size).toBe(left - 1);
  }
  await expectText(page, '크루에 차단한 멤버가 없어요');
  await press(page, '뒤로');

  await press(page, '멤버 초대');
  const { nickname } = friend.info;
  await press(page, `${nickname} 초대`);
  await press(page, `${nickname} 전송됨`);
  await press(page, '네, 초대할게요');
  await expectText(page, '초대한 지 24시간 이후에 다시 초대 가능합니다');
  expect(service.requests('POST /crews/1/members/invite')).toHaveLength(1);

  // A failed refresh keeps the list and shows no error.
  app.allowErrors();
  await page.context().setOffline(true);
  const failed = page.waitForEvent('requestfailed');
  await app.pull(page.locator('#invitable'));
  await failed;
  await expect(page.getByRole('progressbar')).toHaveCount(0);
  await expect(control(page, `${nickname} 전송됨`)).toBeVisible();
  await expectNoText(page, '실패하였습니다');
  await press(page, '뒤로');
  await press(page, '차단한 크루 멤버');
  await expect(control(page, /다시 시도하기/)).toBeVisible();
  await expectNoText(page, '실패하였습니다');
});
