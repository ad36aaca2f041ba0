import { type StringTable, strings } from '../strings';

let table = strings;

export const texts = (): StringTable => table;

/** The data store calls this whenever it sets the language. */
export function setStringUtil(next: StringTable) {
  table = next;
}

/** Does nothing: the system's permission prompts take their texts from the build. */
export function setStringDevice(_next: StringTable) {}
