import { beforeEach, expect, it } from 'vitest';
import { navigationRef } from '@/navigation/handle';
import { clearRecorded, recorded } from '@/platform/services/recorder';
import { followRequest } from './followRequest';
import type { PageRequest } from './pageRequest';

beforeEach(clearRecorded);

it.each<[PageRequest, outcome: string, calls: string[]]>([
  [{ kind: 'deepLinkService', address: 'https://go.quarel.example/a' }, 'close', ['openLink']],
  [{ kind: 'shortLink', address: 'https://link.quarel.example/a' }, 'close', ['resolve']],
  [{ kind: 'otherApp', address: 'kakaotalk://pay' }, 'fail', []],
  [{ kind: 'intent', address: 'intent://pay#Intent;end' }, 'stay', []],
  [{ kind: 'nothing', address: 'file:///etc/hosts' }, 'stay', []],
])('after %o the web view should %s', async (request, outcome, calls) => {
  expect(await followRequest(request, navigationRef, () => undefined)).toBe(outcome);
  expect(recorded().map(({ call }) => call)).toEqual(calls);
});
