import { describe, expect, it } from 'vitest';
import type { ShownMessage } from '@/stores/message/messages';
import {
  type ChatRow,
  chatRows,
  continuesGroup,
  endsGroup,
  startsDay,
  unreadCount,
} from './chatRows';

const at = (text: string) => new Date(text).toISOString();
let id = 0;
const message = (created_at: string, fields: Partial<ShownMessage> = {}): ShownMessage => {
  id += 1;
  const user = { id: 2, nickname: '너' };
  return { id, type: 'chat_message', user, created_at: at(created_at), ...fields };
};
/** Messages and rows from top to bottom. */
const rowsOf = (...messages: ShownMessage[]) => [...chatRows(messages.reverse())].reverse();
const valuesOf = (rows: ChatRow[], rule: (row: ChatRow) => unknown) => rows.map(rule);

describe('rows', () => {
  it('keep their identity while nothing around them changes', () => {
    const messages = [1, 2, 3, 4].map(() => message('2026-03-01T10:00:00'));
    const before = chatRows(messages);
    const after = chatRows([message('2026-03-01T10:01:00'), ...messages], undefined, before);
    expect(after.slice(2)).toEqual(before.slice(1));
    expect(after.map((row) => before.includes(row))).toEqual([false, false, true, true, true]);
  });

  it('are grouped by sender and minute, and the last of a group shows the time', () => {
    const rows = rowsOf(
      message('2026-03-01T10:00:00'),
      message('2026-03-01T10:00:20'),
      message('2026-03-01T10:00:40', { user: { id: 3, nickname: '그' } }),
      message('2026-03-01T10:00:50', { user: { id: 3, nickname: '그' } }),
      message('2026-03-01T10:01:00', { user: { id: 3, nickname: '그' } }),
      message('2026-03-01T10:01:10', { type: 'chat_system_message_pin_message', user: undefined }),
      message('2026-03-08T10:01:00'),
      message('2026-03-08T10:01:00', { type: 'chat_image' }),
      message('2026-03-08T10:01:00', { type: 'chat_video' }),
    );
    const flags = (rule: (row: ChatRow) => boolean) => valuesOf(rows, rule).map(Number).join('');
    expect(flags(continuesGroup)).toBe('010100011');
    expect(flags(endsGroup)).toBe('010111001');
    expect(flags(startsDay)).toBe('100000100');
  });

  it("show the first date of a crew's chat below its opening notice", () => {
    const notice = { type: 'chat_system_message_crewchat_new' } as const;
    const rows = rowsOf(
      message('2026-03-01T10:00:00', notice),
      message('2026-03-01T10:01:00'),
      message('2026-03-01T10:02:00'),
      message('2026-03-02T10:00:00'),
    );
    expect(valuesOf(rows, startsDay)).toEqual([false, true, false, true]);
  });

  it('never show a higher unread count than the next message', () => {
    const counts = [3, 2, 0, 4];
    const rows = rowsOf(...counts.map((unread_count) => message('2026-03-01', { unread_count })));
    expect(valuesOf(rows, unreadCount)).toEqual([2, 2, 0, 4]);
    const photos = rowsOf(
      message('2026-03-01', { type: 'chat_image', unread_count: 1 }),
      message('2026-03-01', { unread_count: 0 }),
      message('2026-03-01', { type: 'chat_image', unread_count: 1 }),
    );
    expect(valuesOf(photos, unreadCount)).toEqual([0, 0, 1]);
    const unsent = { ...message('2026-03-01'), isSendingChat: true };
    expect(
      valuesOf(
        rowsOf(message('2026-03-01', { type: 'chat_image', unread_count: 1 }), unsent),
        unreadCount,
      ),
    ).toEqual([1, 0]);
  });
});
