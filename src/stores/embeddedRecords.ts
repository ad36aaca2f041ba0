import type { MaybeId } from '@/foundation/sameId';
import type { CrewData, UserSummary } from '@/records';
import { changeWhere, removeWhere, sameId } from './merge';

// Records embed others: a product its seller, a post its writer and crew. When one of those changes
// or disappears, these functions update the rows that embed it.

export type EmbedsOthers = {
  id: number;
  /** Set if the row itself is a person. */
  nickname?: string;
  user?: UserSummary;
  writer?: UserSummary;
  crew?: Partial<CrewData>;
  /** Visible to members of its crew only. */
  is_private?: boolean;
  /** Written by the user. Only a crew's own lists say so; others name the writer. */
  is_writer?: boolean;
};

type Rows = readonly EmbedsOthers[];

const memberOf = (row: EmbedsOthers) =>
  row.nickname === undefined ? (row.writer ?? row.user) : row;

const isOf = (userId: number) => (row: EmbedsOthers) => sameId(memberOf(row)?.id, userId);

const isWrittenBy = ({ is_writer, writer }: EmbedsOthers, userId: MaybeId): boolean =>
  is_writer ?? sameId(writer?.id, userId);

/** Applies a member's new name or picture. */
export const withMember = (rows: Rows, member: UserSummary): Rows =>
  changeWhere(rows, isOf(member.id), (row) => {
    if (row.nickname !== undefined) return { ...row, ...member };
    const name = row.writer ? 'writer' : 'user';
    return { ...row, [name]: { ...row[name], ...member } };
  });

export const withoutMember = (rows: Rows, userId: number): Rows => removeWhere(rows, isOf(userId));

/**
 * Applies a crew's new title. After the user has left a crew, its private posts by others disappear.
 */
export function withCrew(
  rows: Rows,
  { id, title, is_crew_member }: Partial<CrewData>,
  userId: MaybeId,
): Rows {
  const seen =
    is_crew_member === false
      ? removeWhere(
          rows,
          (row) => Boolean(row.is_private) && sameId(row.crew?.id, id) && !isWrittenBy(row, userId),
        )
      : rows;
  if (title === undefined) return seen;
  return changeWhere(
    seen,
    ({ crew }) => sameId(crew?.id, id) && crew?.title !== title,
    (row) => ({ ...row, crew: { ...row.crew, title } }),
  );
}

/** A user who was barred from the crew still sees their own posts there. */
export const withoutCrew = (rows: Rows, crewId: number, isBarred: boolean, userId: MaybeId): Rows =>
  removeWhere(
    rows,
    (row) => sameId(row.crew?.id, crewId) && !(isBarred && isWrittenBy(row, userId)),
  );
