import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest';
import { recordingServer } from '../../../../test/recordingServer';
import { reportKinds } from './reportKinds';

let server: Awaited<ReturnType<typeof recordingServer>>;
beforeAll(async () => {
  server = await recordingServer();
});
afterAll(() => server.close());
beforeEach(() => {
  server.requests.length = 0;
});

const report = {
  reportProductData: { id: 1 },
  reportUserData: { id: 2 },
  reportMessageData: { id: 3 },
  reportFeedData: { id: 4 },
  reportFeedCommentData: { id: 5 },
  reportCrewData: { id: 6 },
  reportCrewFeedData: { id: 7 },
  reportCrewFeedCommentData: { id: 8 },
};

it.each([
  ['product', '/accounts/users/report-goods', { target_goods_id: 1, template_id: 9 }],
  ['user', '/accounts/users/report-users', { target_user_id: 2, template_id: 9 }],
  ['message', '/accounts/users/report-message', { message_id: 3, template_id: 9 }],
  ['feed', '/v3/boards/4/report', { report_template_id: 9 }],
  ['feedComment', '/v3/boards/4/comments/5/report', { report_template_id: 9 }],
  ['crewFeed', '/v3/crews/6/boards/7/report', { report_template_id: 9 }],
  ['crewFeedComment', '/v3/crews/6/boards/7/comments/8/report', { report_template_id: 9 }],
] as const)('sends a report of "%s" to %s', async (type, path, body) => {
  await reportKinds[type].send(report, 9)({});
  const [sent] = server.requests;
  expect(`${sent?.method} ${sent?.url}`).toBe(`POST ${path}`);
  expect(JSON.parse(sent?.body ?? '')).toEqual(body);
});
