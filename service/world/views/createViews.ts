import { stripOptionalFields } from '../stripOptionalFields';
import type { Member } from '../types';
import type { World } from '../world';
import { chatViews } from './chats';
import { crewViews } from './crews';
import { orderViews } from './orders';
import { peopleViews } from './people';
import { postViews } from './posts';
import { productViews } from './products';

/** Converts the service's records into what one member sees. */
export function createViews(world: World, me: Member) {
  const { lack } = world;
  const made = <Some extends object>(views: Some) =>
    lack ? stripOptionalFields(views, lack) : views;
  const people = made(peopleViews(world, me));
  const shown = {
    ...people,
    ...made(productViews(world, me, people)),
    ...made(postViews(world, me, people)),
    ...made(crewViews(world, me, people)),
  };
  return {
    ...shown,
    ...made(chatViews(world, me, shown)),
    ...made(orderViews(world, me, shown)),
  };
}
export type Views = ReturnType<typeof createViews>;
