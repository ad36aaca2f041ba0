import { observable, runInAction } from 'mobx';
import { type Answer, inTurn } from './requests';

/**
 * What was pressed and isn't answered yet. Whatever draws the record lays that over it, so every
 * screen shows at once what was asked for; the record itself changes with the service's answer.
 */
export function createWishes<Key extends string | number>() {
  const wished = observable.map<Key, boolean>();
  return {
    /** Those with a key, each with whether it is to be on. */
    all: (): readonly (readonly [Key, boolean])[] => [...wished],
    /** The record as it is to be drawn. */
    over<Item>(key: Key, item: Item, change: (item: Item, isOn: boolean) => Item): Item {
      const wish = wished.get(key);
      return wish === undefined ? item : change(item, wish);
    },
    /**
     * Turns it round. `send` tells whether that was done. What is pressed meanwhile is sent after it,
     * unless nothing is left to change. Answers what has come of it, or nothing if that was told
     * already; fails when the last wish has failed.
     */
    async toggle(
      key: Key,
      isOn: boolean,
      send: (isOn: boolean) => Promise<boolean>,
    ): Promise<boolean | undefined> {
      const last = wished.get(key);
      runInAction(() => wished.set(key, !(last ?? isOn)));
      if (last !== undefined) return undefined;
      let state = isOn;
      const isSettled = () => wished.get(key) === state;
      try {
        while (!isSettled()) {
          if (!(await send(!state))) return undefined;
          state = !state;
        }
        return state;
      } catch (error) {
        if (isSettled()) return undefined;
        throw error;
      } finally {
        runInAction(() => wished.delete(key));
      }
    },
  };
}

/** For `toggle`: asks a store once it is free, and tells whether the service has done it. */
export const isDone = async (ask: () => Answer, expects = 200): Promise<boolean> =>
  (await inTurn(ask).answer)?.status === expects;
