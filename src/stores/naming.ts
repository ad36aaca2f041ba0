import type { CrewData, UserSummary } from '@/records';
import { changeWhere, removeWhere, sameId } from './merge';

// Records name others: a product its seller, a post its writer and its crew, and a row of people is
// somebody. What becomes of those reaches the records that name them.

export type Naming = {
  id: number;
  /** Only people have one themselves. */
  nickname?: string;
  user?: UserSummary;
  writer?: UserSummary;
  crew?: Partial<CrewData>;
  /** A post that only members of its crew see. */
  is_private?: boolean;
  /** It is the reader's own. */
  is_writer?: boolean;
};

type Rows = readonly Naming[];

const memberOf = (row: Naming) => (row.nickname === undefined ? (row.writer ?? row.user) : row);

const isOf = (userId: number) => (row: Naming) => sameId(memberOf(row)?.id, userId);

/** The member is called otherwise now, or looks otherwise. */
export const memberChanged = (rows: Rows, member: UserSummary): Rows =>
  changeWhere(rows, isOf(member.id), (row) => {
    if (row.nickname !== undefined) return { ...row, ...member };
    const name = row.writer ? 'writer' : 'user';
    return { ...row, [name]: { ...row[name], ...member } };
  });

export const memberGone = (rows: Rows, userId: number): Rows => removeWhere(rows, isOf(userId));

/** Posts show what their crew is called, and some of them only to its members and their writer. */
export function crewChanged(rows: Rows, { id, title, is_crew_member }: Partial<CrewData>): Rows {
  const seen =
    is_crew_member === false
      ? removeWhere(
          rows,
          ({ crew, is_private, is_writer }) =>
            Boolean(is_private) && !is_writer && sameId(crew?.id, id),
        )
      : rows;
  if (title === undefined) return seen;
  return changeWhere(
    seen,
    ({ crew }) => sameId(crew?.id, id) && crew?.title !== title,
    (row) => ({ ...row, crew: { ...row.crew, title } }),
  );
}

/** Whoever is merely kept out of a crew still has the own posts there. */
export const crewGone = (rows: Rows, crewId: number, isBarred = false): Rows =>
  removeWhere(rows, ({ crew, is_writer }) => sameId(crew?.id, crewId) && !(isBarred && is_writer));
