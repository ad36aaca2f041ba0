/*
 * Builds the crews by mapping over `crewNames`, so a crew's id is its position plus one. The owner
 * comes first, then the set of member ids around that owner, and the activity leads to a topic
 * whose ground decides which places are possible. Random choices, times and pictures come from the
 * `Chance` passed in.
 */
import { activityNames } from '../configuration';
import { crewNames, crewRules } from '../texts/crews';
import { areaAround, type KnownPlace, placesOn } from '../texts/places';
import { topics } from '../texts/posts/topics';
import type { Crew, Member } from '../types';
import type { Chance } from './chance';

const JOINED = 32;

/** The place that a crew's title mentions. */
const whereOf = (title: string, places: KnownPlace[]) =>
  places.find(({ name, address }) =>
    title.split(' ').some((word) => word.length > 1 && `${name} ${address}`.includes(word)),
  );

export function seedCrews({ random, ago, picture }: Chance, members: Member[]): Crew[] {
  return crewNames.map(([title, activity, introduction, cover], index) => {
    // The demo member owns one crew and has joined many others.
    const owner = random.one(members);
    const ownerId = index === 0 ? 1 : owner.id;
    const others = random.some(members, index === 0 ? 70 : random.whole(4, 60)).map(({ id }) => id);
    const joined = new Set([ownerId, ...(index < JOINED ? [1] : []), ...others]);
    // The random draw may have picked member 1 here too. Taking it out leaves crews to which the
    // demo member can still be invited, which `seedNotifications` looks for; an owner stays a
    // member.
    if (index >= JOINED && ownerId !== 1) joined.delete(1);
    const topic = topics.find(({ activities }) => activities.includes(activity));
    const around = placesOn[topic?.ground ?? 'path'];
    const place = whereOf(title, around) ?? random.one(around);
    return {
      id: index + 1,
      ownerId,
      members: joined,
      blocked: new Set(),
      invited: new Map(),
      quiet: new Set(),
      created_at: ago(700),
      title,
      description: `${introduction}\n\n${random.one(crewRules)}`,
      images: [picture(cover), picture('cover_crew')],
      area: areaAround(place),
      activity: { id: activityNames.indexOf(activity) + 1, name: activity },
      is_pinned: false,
      place,
    };
  });
}
