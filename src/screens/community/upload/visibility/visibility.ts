import type { CrewData } from '@/records';

/** The audience of a post: everybody, or a crew, whose posts can be private. */
export type Visibility = {
  isCrewFeed: boolean;
  isPrivate: boolean;
  crewData?: Partial<CrewData>;
};

export type VisibilityAnswer = { isCrewFeed: false } | ({ isCrewFeed: true } & Visibility);

/** Whether the choice has changed and is complete. */
export function isApplicable(chosen: Visibility, opened: Visibility): boolean {
  if (!chosen.isCrewFeed) return opened.isCrewFeed;
  const crewId = chosen.crewData?.id;
  if (crewId === undefined) return false;
  return (
    !opened.isCrewFeed || chosen.isPrivate !== opened.isPrivate || crewId !== opened.crewData?.id
  );
}
