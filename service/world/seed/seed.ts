import { giveCrewsToBusyMember, giveProductsToBusyMember, seedBusyMember } from './busyMember';
import { createChance } from './chance';
import { seedCrewLife } from './crewLife';
import { seedCrews } from './crews';
import { BUSY_ID, DEMO_ID, seedMembers, seedNewcomers } from './members';
import { createConversations } from './messages';
import { seedNotifications } from './notifications';
import { seedPosts } from './posts';
import { seedProducts } from './products';
import { seedRooms } from './rooms';
import { seedTestChats } from './testChats';
import { seedTrades } from './trades';
import { makeUnusualPosts } from './unusualPosts';

/** Makes up all data of the service. */
export function seedWorld(origin: string, now: number) {
  const chance = createChance(origin, now);
  const members = seedMembers(chance);
  // A second random sequence, so that the data above stays the same when something is added here.
  const later = createChance(origin, now, 1);
  const newcomers = seedNewcomers(later, members);
  const everybody = [...members, ...newcomers];
  const products = seedProducts(chance, members, everybody);
  giveProductsToBusyMember(products);
  const crews = seedCrews(chance, members);
  giveCrewsToBusyMember(crews);
  const posts = seedPosts(chance, members, everybody, crews, origin);
  const { orders, reviews } = seedTrades(chance, members, products);
  const nextConversation = createConversations();
  const { rooms, crewChats } = seedRooms(
    chance,
    members,
    products,
    crews,
    orders,
    nextConversation,
  );
  rooms.push(...seedTestChats(chance, members, products, { orders, reviews }, origin));
  makeUnusualPosts(posts, members, origin, now);

  seedCrewLife(later, crews, newcomers, { rooms, crewChats }, nextConversation, origin);
  seedBusyMember(later, { members, newcomers, products, posts, orders, reviews });
  members.push(...newcomers);
  seedNotifications(later, { members, products, crews, crewChats, posts });
  reviews.sort((one, other) => String(one.created_at).localeCompare(String(other.created_at)));
  // Only these two sellers can open their chats, so only their counters have to be exact.
  for (const product of products.filter(({ sellerId }) => [DEMO_ID, BUSY_ID].includes(sellerId))) {
    product.room_count = rooms.filter(({ productId }) => productId === product.id).length;
  }
  // The last newcomers have no products or posts, so blocking them removes nothing from the lists.
  for (const { id } of newcomers.slice(-3)) members[0]?.blocks.add(id);
  return { members, products, crews, posts, orders, reviews, rooms, crewChats };
}
