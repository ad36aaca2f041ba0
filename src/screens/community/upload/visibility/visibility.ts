import type { CrewData } from '@/records';

/** Who a post is for: everybody, or a crew, whose posts others may see or not. */
export type Visibility = {
  isCrewFeed: boolean;
  isPrivate: boolean;
  crewData?: Partial<CrewData>;
};

export type VisibilityAnswer = { isCrewFeed: false } | ({ isCrewFeed: true } & Visibility);

/** Whether there is something to apply, and nothing is missing. */
export function isApplicable(chosen: Visibility, opened: Visibility): boolean {
  if (!chosen.isCrewFeed) return opened.isCrewFeed;
  const crewId = chosen.crewData?.id;
  if (crewId === undefined) return false;
  return (
    !opened.isCrewFeed || chosen.isPrivate !== opened.isPrivate || crewId !== opened.crewData?.id
  );
}
