import { withoutNull } from './format/withoutNull';

/** Reads and writes one kind of value as stored text. Text in another format reads as absent. */
export type Codec<Value> = {
  read: (text: string) => Value | undefined;
  write: (value: Value) => string;
};

const json = <Value>(isRight: (value: unknown) => boolean): Codec<Value> => ({
  read: (text) => {
    try {
      const value = withoutNull(JSON.parse(text));
      return isRight(value) ? value : undefined;
    } catch {
      return undefined;
    }
  },
  write: (value) => JSON.stringify(value),
});

/**
 * A single entry of another type means that the text isn't ours: the whole list reads as absent.
 */
export const list = <Item>(kind: 'number' | 'object' | 'string') =>
  json<readonly Item[]>(
    (value) => Array.isArray(value) && value.every((item) => typeof item === kind),
  );

export const record = <Value extends object>() =>
  json<Value>((value) => typeof value === 'object' && !Array.isArray(value));

export const flag = json<boolean>((value) => typeof value === 'boolean');

export const wholeNumber: Codec<number> = {
  read: (text) => (/^\d+$/.test(text) ? Number(text) : undefined),
  write: String,
};

export const text: Codec<string> = { read: (value) => value, write: (value) => value };

export const oneOf = <Word extends string>(...words: readonly Word[]): Codec<Word> => ({
  read: (value) => words.find((word) => word === value),
  write: (value) => value,
});

/** Only its presence counts: any stored text stands for the value. */
export const mark = <Value extends boolean>(value: Value): Codec<Value> => ({
  read: () => value,
  write: String,
});
