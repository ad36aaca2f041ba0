import { activityNames } from '../configuration';
import { crewNames, crewRules } from '../texts/crews';
import { areas, places } from '../texts/places';
import type { Crew, Member } from '../types';
import type { Chance } from './chance';

const JOINED = 32;

export function seedCrews({ random, ago, picture }: Chance, members: Member[]): Crew[] {
  const again = crewNames.map(([title, ...rest]) => [`${title} 주말반`, ...rest] as const);
  return [...crewNames, ...again].map(([title, activity, introduction, cover], index) => {
    // The first member owns one crew and has joined many others.
    const owner = random.one(members);
    const ownerId = index === 0 ? 1 : owner.id;
    const others = random.some(members, index === 0 ? 70 : random.whole(4, 60)).map(({ id }) => id);
    const joined = new Set([ownerId, ...(index < JOINED ? [1] : []), ...others]);
    if (index >= JOINED && ownerId !== 1) joined.delete(1);
    return {
      id: index + 1,
      ownerId,
      members: joined,
      blocked: new Set(),
      invited: new Map(),
      quiet: new Set(),
      created_at: ago(700),
      title,
      description: `${introduction}\n\n${crewRules}`,
      images: [picture(cover), picture('crew')],
      area: areas[(index * 7) % 60],
      activity: { id: activityNames.indexOf(activity) + 1, name: activity },
      latest_content_created_at: ago(5),
      is_pinned: false,
      place: random.one(places),
    };
  });
}
