import type { DateTimeText, Picture, UserSummary } from './common';
import type { Media } from './media';
import type { Area } from './place';

/** A crew. Lists and records that name one leave out many fields. */
export type CrewData = {
  id: number;
  title?: string;
  description?: string;
  created_at?: DateTimeText;
  /** The cover first. */
  images?: Picture[];
  image?: Picture;
  owner?: UserSummary;
  area?: Area;
  activity?: { id: number; name: string };
  member_count?: number;
  is_crew_owner?: boolean;
  is_crew_member?: boolean;
  is_notification?: boolean;
  is_pinned?: boolean;
  latest_content_created_at?: DateTimeText;
  crewchats?: CrewChatRoom[];
};

export type CrewBody = {
  title: string;
  description: string;
  activity_id: number;
  image_ids: number[];
  /** Only when a crew is created. */
  area_id?: number;
};

export type CrewMember = UserSummary & {
  area?: Partial<Area>;
  description?: string;
  is_owner?: boolean;
  /** 0 not invited, 1 within the last 24 hours, above that longer ago. */
  invite_status?: number;
};

/** A crew on the community map. */
export type CrewLocation = { crew_id: number; latitude?: number; longitude?: number };

/** A picture of a crew's album; `id` is that of its post. */
export type CrewAlbumItem = {
  id: number;
  media?: Media;
  image?: Picture;
  is_writer?: boolean;
};

/** A chat room of a crew. `id` names it in the crew's paths, `room_id` in the chat's. */
export type CrewChatRoom = {
  id: number;
  room_id: string;
  title?: string;
  image?: Picture;
  welcome_message?: string;
  member_count?: number;
  is_owner?: boolean;
  /** Only the owner may write. */
  is_owner_only?: boolean;
  is_private?: boolean;
  is_crew_member?: boolean;
  is_crewchat_member?: boolean;
  is_invited?: boolean;
  is_notification?: boolean;
  latest_message_created_at?: DateTimeText;
  crew_id?: number;
  crew?: CrewData;
};

export type CrewChatBody = {
  title: string;
  is_owner_only: boolean;
  is_private: boolean;
  welcome_message: string;
};

/** The users that an invitation, a ban or a block is about. */
export type MembersBody = { user_ids: number[]; exclude_user_ids?: number[] };
