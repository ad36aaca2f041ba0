/*
 * Puts together all views for one member, starting with people, which the product, post and crew
 * views build on, and ending with chats and orders, which draw on all of those.
 */
import { stripOptionalFields } from '../stripOptionalFields';
import type { Member } from '../types';
import type { World } from '../world';
import { chatViews } from './chats';
import { crewViews } from './crews';
import { orderViews } from './orders';
import { peopleViews } from './people';
import { postViews } from './posts';
import { productViews } from './products';
import { keepPromisedFields } from './promisedFields';

/** Converts the service's records into what one member sees. */
export function createViews(world: World, me: Member) {
  const { lack } = world;
  const prepare = <Some extends object>(views: Some) => {
    const promised = keepPromisedFields(views);
    return lack ? stripOptionalFields(promised, lack) : promised;
  };
  const people = prepare(peopleViews(world, me));
  // Each group is handed views that have already been through `prepare`, so records nested in its
  // results have too.
  const shown = {
    ...people,
    ...prepare(productViews(world, me, people)),
    ...prepare(postViews(world, me, people)),
    ...prepare(crewViews(world, me, people)),
  };
  return {
    ...shown,
    ...prepare(chatViews(world, me, shown)),
    ...prepare(orderViews(world, me, shown)),
  };
}
export type Views = ReturnType<typeof createViews>;
