import { type StringTable, strings } from '../strings';

export let texts = strings;

/** The data store hands over its table whenever it sets the language. */
export function setStringUtil(table: StringTable) {
  texts = table;
}
