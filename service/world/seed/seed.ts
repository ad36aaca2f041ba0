import { createChance } from './chance';
import { seedCrews } from './crews';
import { seedMembers } from './members';
import { seedNotifications } from './notifications';
import { seedPosts } from './posts';
import { seedProducts } from './products';
import { seedRooms } from './rooms';
import { seedTalks } from './talks';
import { seedTrades } from './trades';
import { makeUnusual } from './unusualPosts';

/** A whole outdoor neighbourhood. */
export function seedWorld(origin: string, now: number) {
  const chance = createChance(origin, now);
  const members = seedMembers(chance);
  const products = seedProducts(chance, members);
  const crews = seedCrews(chance, members);
  const posts = seedPosts(chance, members, crews, origin);
  const { orders, reviews } = seedTrades(chance, members, products);
  const { rooms, crewChats } = seedRooms(chance, members, products, crews, orders);
  seedNotifications(chance, members, products, crews, posts);
  rooms.push(...seedTalks(chance, members, products, orders, origin));
  makeUnusual(posts, members, origin, now);
  return { members, products, crews, posts, orders, reviews, rooms, crewChats };
}
