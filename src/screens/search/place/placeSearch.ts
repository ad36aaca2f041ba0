import { action, makeObservable, observable } from 'mobx';
import { getSearchesLocations } from '@/api/search';
import { TIMEOUT_AUTO_SUBMIT_COUNT } from '@/foundation/config';
import type { Place } from '@/records';
import { PagedList } from '@/stores/usePagedList';

const PLACES_PER_PAGE = 15;

/** Searches for places while the user types, with a debounce. */
export class PlaceSearch {
  readonly list: PagedList<Place>;
  /** Whether results have arrived since the field was last empty. Observable. */
  hasSearched = false;
  private text = '';
  private timer?: ReturnType<typeof setTimeout>;

  constructor(onFailure: (error: unknown) => void) {
    this.list = new PagedList({
      name: 'getSearchesLocations',
      read: getSearchesLocations,
      onFailure,
    });
    makeObservable<this, 'setSearched'>(this, { hasSearched: observable, setSearched: action });
  }

  type = (text: string) => {
    // Korean keyboards may report a composed syllable twice.
    if (text === this.text) return;
    this.text = text;
    this.cancel();
    if (text) {
      this.timer = setTimeout(this.search, TIMEOUT_AUTO_SUBMIT_COUNT, text);
    } else {
      this.list.clear();
      this.setSearched(false);
    }
  };

  cancel = () => {
    clearTimeout(this.timer);
    this.list.cancel();
  };

  private search = async (keyword: string) => {
    await this.list.load({ keyword, page_size: PLACES_PER_PAGE });
    if (keyword === this.text) this.setSearched(true);
  };

  private setSearched(hasSearched: boolean) {
    this.hasSearched = hasSearched;
  }
}
