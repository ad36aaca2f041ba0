type Crew = {
  isOwner: boolean;
  isMember: boolean;
  /** The number of items in each list. */
  posts: number;
  pictures: number;
  rooms: number;
  members: number;
};

export type Section = 'introduction' | 'posts' | 'album' | 'members' | 'rooms';

const orders = {
  member: ['posts', 'album', 'members', 'rooms', 'introduction'],
  visitor: ['introduction', 'album', 'rooms', 'posts', 'members'],
} as const satisfies Record<string, readonly Section[]>;

/**
 * The sections of the information tab, in order. Members see news first, others the description.
 */
export function sectionsOf({
  isOwner,
  isMember,
  posts,
  pictures,
  rooms,
  members,
}: Crew): readonly Section[] {
  const isShown: Record<Section, boolean> = {
    introduction: true,
    posts: isOwner || posts > 0,
    album: pictures > 0,
    // Both on purpose: members are shown only if there are chats, and chats only if there are members.
    members: rooms > 0,
    rooms: rooms > 0 && members > 0,
  };
  return orders[isMember ? 'member' : 'visitor'].filter((section) => isShown[section]);
}
