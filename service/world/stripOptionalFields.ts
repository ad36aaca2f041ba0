import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Views } from './views/createViews';

// Strips optional fields from responses, so that tests can show that the app copes without them.

/** "values" keeps embedded records, but strips those in turn. */
export type Lack = 'values' | 'everything';

const typeOfView: { readonly [Name in keyof Views]?: string } = {
  summary: 'UserSummary',
  person: 'FollowUser',
  user: 'UserInfo',
  seller: 'SellerData',
  product: 'ProductData',
  productRow: 'ProductData',
  post: 'FeedData',
  crewPost: 'FeedData',
  postPage: 'FeedData',
  comment: 'Comment',
  crewRow: 'CrewData',
  crew: 'CrewData',
  crewChat: 'CrewChatRoom',
  message: 'ChatMessage',
  room: 'ChatRoom',
  review: 'Review',
  order: 'Order',
  orderRow: 'OrderSummary',
};

let source = '';

/**
 * Reads the optional fields from the source of the types, including those of extended types
 * ("UserSummary & {").
 */
function optionalFields(type: string): string[] {
  const folder = join(__dirname, '../../src/records');
  source ||= readdirSync(folder)
    .map((file) => readFileSync(join(folder, file), 'utf8'))
    .join('\n');
  const found = new RegExp(`\\ntype ${type} = (.*)\\{\\n([^]*?)\\n\\}`).exec(
    source.replaceAll('export type', 'type'),
  );
  if (!found) throw new Error(`No type ${type}`);
  const [, others = '', fields = ''] = found;
  return [
    ...(others.match(/\w+/g) ?? []).flatMap(optionalFields),
    ...[...fields.matchAll(/^ {2}(\w+)\?:/gm)].map(([, name = '']) => name),
  ];
}

export function stripOptionalFields<Some extends object>(views: Some, lack: Lack): Some {
  const all = views as unknown as Record<string, (...of: unknown[]) => object>;
  for (const [name, type] of Object.entries(typeOfView)) {
    const view = all[name];
    const fields = optionalFields(type);
    if (!view) continue;
    all[name] = (...of) => {
      const record = { ...view(...of) } as Record<string, unknown>;
      for (const field of fields) {
        if (lack === 'everything' || typeof record[field] !== 'object') record[field] = undefined;
      }
      return record;
    };
  }
  return views;
}
