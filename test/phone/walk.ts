// Runs the Android and the iOS bundle in Node, on simulated phones, and walks through the app: no
// other test runs the code that is only for phones.
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { Script } from 'node:vm';
import { Worker } from 'node:worker_threads';
import { bundle } from '../../scripts/lib/prepare.mjs';
import { root } from '../../scripts/lib/shell.mjs';
import { localValues } from '../../service/environment';
import { type Service, startService } from '../../service/testing';
import { freePort } from '../freePort';
import type { Phone } from './modules';
import { startPhone } from './phone';

/**
 * The maximum number of modules that run before the home appears, since they determine the start-up
 * time.
 */
const MOST_MODULES = 920;

const FOLDER = 'dist/walk';

function read(system: Phone['system']): Script {
  const text = (file: string) => readFileSync(join(root, FOLDER, file), 'utf8');
  const file = JSON.parse(text('metadata.json')).fileMetadata[system].bundle;
  return new Script(text(file), { filename: join(FOLDER, file) });
}

async function walk(system: Phone['system'], app: Script, service: Service): Promise<void> {
  const values = localValues(service.origin);
  const { access, refresh, user } = service.signIn();
  const member = startPhone(app, values, {
    system,
    connect: async (url, onMessage) => {
      const { pathname, search } = new URL(url);
      return service.app.injectWS(pathname + search, undefined, {
        onInit: (socket) => socket.on('message', (data: Buffer) => onMessage(String(data))),
      });
    },
    stored: {
      _quarel_firstLaunch: 'false',
      _quarel_userInfo: JSON.stringify(user),
      _quarel_jwt: access,
      _quarel_refreshToken: refresh,
    },
  });
  await member.find('지금 인기 있는 상품');
  if (member.startedModules() > MOST_MODULES) {
    throw new Error(`${system}: ${member.startedModules()} modules ran before the home appeared`);
  }
  // Closes the welcome banner.
  await member.press('닫기');
  await member.press('지금 인기 있는 상품');
  await member.find('관심 상품');
  await member.goBack();
  const onHome = member.texts();
  await member.tapTwice(onHome[onHome.indexOf('지금 인기 있는 상품') + 1] ?? '');
  await member.find('판매자 정보');
  await member.goBack();
  await member.find('지금 인기 있는 상품');
  for (const tab of ['커뮤니티', '메시지', '마이', '홈', '스토어']) await member.press(tab);
  await member.find('관심 상품');
  await member.press('카테고리');
  await member.press('텐트');
  await member.press('적용하기');
  await member.press('글쓰기');
  await member.type('상품명', '2인용 텐트');
  await member.press('캠핑 > 텐트');
  await member.press('닫기');
  await member.press('네, 삭제할게요');
  member.openLink('duzuvarirared://goods/12');
  await member.goBack();
  member.openLink('duzuvarirared://search/%ED%85%90%ED%8A%B8?type=store');
  await member.find('계정');
  await member.find('전 지역');
  if (member.hasStuckRow())
    throw new Error(`${system}: a horizontal row inside pages can not be scrolled`);
  await member.goBack();
  // A new chat, so its date is in sight.
  const chat = service.world.rooms.find(({ id }) => id === 2);
  member.openLink('duzuvarirared://message/2?room_type=store');
  await member.find(chat?.messages.at(-1)?.message ?? '');
  if (member.hasReversedRow()) throw new Error(`${system}: a message is above its date`);
  await member.goBack();

  const announced: string[] = [];
  const guest = startPhone(app, values, { system, stored: {}, told: announced });
  await guest.press('전화번호로 시작하기');
  await guest.type('전화번호를 입력해주세요', `0${user.mobile}`);
  const code = () => service.code(Number(user.mobile));
  if (system === 'android') {
    // The text message arrives before the response to the request that sent it.
    service.next('POST /accounts/users/send-verify-sms', { hold: true });
    await guest.press('인증 문자 받기');
    while (!code()) await new Promise((resolve) => setTimeout(resolve, 20));
    guest.receiveText(`[쿠아렐] 인증번호 ${code()}`);
    await service.release();
  } else {
    await guest.press('인증 문자 받기');
    await guest.find('인증번호 확인');
    await guest.type('인증 번호를 입력해주세요', code() ?? '');
    await guest.press('인증번호 확인');
  }
  await guest.find('지금 인기 있는 상품');
  // Only iOS needs explicit announcements; on Android the screen reader notices changes by itself.
  const toasts = system === 'ios' ? '인증번호를 문자로 보냈어요, 인증번호가 확인되었어요' : '';
  if (announced.join(', ') !== toasts)
    throw new Error(`${system}: announced "${announced.join(', ')}"`);

  const gallery = startPhone(app, values, { system, stored: {} }, '?gallery');
  await gallery.find('Sheet');
  for (const page of gallery.texts()) {
    await gallery.press(page);
    await gallery.goBack();
  }
}

async function main() {
  await bundle(['android', 'ios'], FOLDER, {
    EXPO_OVERRIDE_METRO_CONFIG: 'test/phone/metro.config.js',
  });
  const service = await startService(`http://127.0.0.1:${await freePort()}`);
  const watchdog = new Worker(join(__dirname, 'watchdog.mjs'));
  setInterval(() => watchdog.postMessage('at rest'), 1_000);
  await walk('android', read('android'), service);
  await walk('ios', read('ios'), service);
  // The simulated apps would keep the process running.
  process.exit();
}
main();
