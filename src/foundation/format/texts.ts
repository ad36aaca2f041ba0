import { type StringTable, strings } from '../strings';

let table = strings;

export const texts = (): StringTable => table;

/** The data store hands over its table whenever it sets the language. */
export function setStringUtil(next: StringTable) {
  table = next;
}

/** The same for the phone's own questions, which take their texts from the build: nothing to do. */
export function setStringDevice(_next: StringTable) {}
