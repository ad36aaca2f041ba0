import { expect, it } from 'vitest';
import type { ChatMessage } from '@/records';
import { mediasOf } from './messageMedia';

const picture = (url: string) => ({ id: 1, url });
const film = { media_type: 1, image: picture('still'), video: picture('film') } as const;
const photo = { media_type: 0, image: picture('photo') } as const;

it.each<[string, Partial<ChatMessage>, object[]]>([
  [
    'all media, and not the old list of images beside them',
    { medias: [photo, film], images: [picture('old')] },
    [{ uri: 'photo' }, { uri: 'still', videoUrl: 'film' }],
  ],
  ['the photos of an old message', { medias: [], images: [picture('old')] }, [{ uri: 'old' }]],
])('returns %s', (_, fields, expected) => {
  const message: ChatMessage = { id: 1, type: 'chat_image', created_at: '', ...fields };
  expect(mediasOf(message)).toEqual(expected);
});
