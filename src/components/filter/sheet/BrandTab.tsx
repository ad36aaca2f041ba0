/*
 * Connects the brand list to the data store and the draft: it reads the brands as an observer and
 * turns each tap into a `brand` action for the reducer.
 */
import { observer } from 'mobx-react-lite';
import { type Dispatch, useMemo } from 'react';
import { useStore } from '@/stores/root';
import { chosenIds, type FilterDraft } from '../filterChoices';
import { BrandList } from './BrandList';
import type { FilterAction } from './filterDraft';

type BrandTabProps = { draft: FilterDraft; dispatch: Dispatch<FilterAction> };

/** Lists brands that have products on sale. */
export const BrandTab = observer(function BrandTab({ draft, dispatch }: BrandTabProps) {
  const { brandList } = useStore().DataStore;
  // A brand without a count is treated as having 0 products and left out.
  const brands = useMemo(
    () => brandList.filter(({ product_count = 0 }) => product_count > 0),
    [brandList],
  );
  return (
    <BrandList
      brands={brands}
      chosen={chosenIds(draft, 'brand')}
      isMultiSelect
      onPress={({ id }) => dispatch({ type: 'brand', id })}
    />
  );
});
