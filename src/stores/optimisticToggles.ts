import { observable, runInAction } from 'mobx';
import { afterPaint } from '@/foundation/schedule';
import { type Answer, enqueueRequest } from './requests';

/**
 * Optimistic updates for likes, follows and other on/off states. Screens draw the requested state
 * at once by `over`; the record itself changes only with the response, so a failure needs no
 * rollback.
 */
export function createOptimisticToggles<Key extends string | number>() {
  const pending = observable.map<Key, boolean>();
  return {
    /** Every key that awaits a response, with its requested state. */
    all: (): readonly (readonly [Key, boolean])[] => [...pending],
    /** The record with its pending state applied, for drawing. */
    over<Item>(key: Key, item: Item, change: (item: Item, isOn: boolean) => Item): Item {
      const isOn = pending.get(key);
      return isOn === undefined ? item : change(item, isOn);
    },
    /**
     * Switches a state. `send` resolves with whether the service accepted it. Taps during a request
     * aren't sent one by one: once it ends, another one follows only if the state still differs.
     * Resolves with the final state for the first tap, and with nothing for taps that it covers;
     * rejects if the last request failed.
     */
    async toggle(
      key: Key,
      isOn: boolean,
      send: (isOn: boolean) => Promise<boolean>,
    ): Promise<boolean | undefined> {
      const last = pending.get(key);
      runInAction(() => pending.set(key, !(last ?? isOn)));
      if (last !== undefined) return undefined;
      let state = isOn;
      const isSettled = () => pending.get(key) === state;
      try {
        // Creating a request takes longer than drawing, so the new state is painted first.
        await new Promise<void>(afterPaint);
        while (!isSettled()) {
          if (!(await send(!state))) return undefined;
          state = !state;
        }
        return state;
      } catch (error) {
        if (isSettled()) return undefined;
        throw error;
      } finally {
        runInAction(() => pending.delete(key));
      }
    },
  };
}

/**
 * For `toggle`: waits until the store can send the request, and resolves with whether it succeeded.
 */
export const isAccepted = async (ask: () => Promise<Answer>, expects = 200): Promise<boolean> =>
  (await enqueueRequest(ask).answer)?.status === expects;
