import { useEffect, useRef, useState } from 'react';
import { errorStatus } from '@/api/errors';
import { postRecommendationsCategories, postRecommendationsProductContent } from '@/api/products';
import { TIMEOUT_AUTO_SUBMIT_COUNT } from '@/foundation/config';
import { useEvent } from '@/foundation/useEvent';
import type { Activity, RecommendedCategory } from '@/records';
import { resultsOf } from '@/stores/paged';
import { useRequest } from '@/stores/useRequest';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';
import { type ChangeForm, NONE, type ProductForm } from './productForm';

const MAX_CATEGORIES = 3;

/** Loads suggested categories and a description that fit the title, with a debounce. */
export function useTitleSuggestions(form: ProductForm, change: ChangeForm) {
  const categoryRequest = useRequest('postRecommendationsCategories');
  const contentRequest = useRequest('postRecommendationsProductContent');
  const toast = useToast();
  const [categories, setCategories] = useState<readonly RecommendedCategory[]>([]);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const showFailure = (error: unknown) => {
    if (errorStatus(error)) failureToast(toast, error);
  };
  const loadSuggestions = useEvent((title: string) => {
    if (form.activityId === NONE) {
      categoryRequest
        .run((config) => postRecommendationsCategories({ title }, config), {
          apply: (page) => setCategories(resultsOf(page).slice(0, MAX_CATEGORIES)),
        })
        .catch(showFailure);
    }
    if (!form.isVendor && form.suggestionState === 'open') {
      contentRequest
        .run((config) => postRecommendationsProductContent({ title }, config), {
          apply: ({ content = '' }) =>
            change(({ suggestionState }) =>
              suggestionState === 'open' ? { suggestion: content } : {},
            ),
        })
        .catch(showFailure);
    }
  });
  const titleChanged = useEvent((title: string) => {
    clearTimeout(timer.current);
    categoryRequest.cancel();
    contentRequest.cancel();
    if (title) timer.current = setTimeout(() => loadSuggestions(title), TIMEOUT_AUTO_SUBMIT_COUNT);
  });
  return {
    categories,
    titleChanged,
    /** Suggests categories of the first activity if none were found for the title. */
    suggestDefaults: (activities: readonly Activity[]) => {
      const first = activities.find(({ list_only }) => !list_only);
      if (!first || categories.length > 0) return;
      const { id, name } = first;
      const some = (first.categories ?? []).slice(0, MAX_CATEGORIES);
      setCategories(some.map((category) => ({ ...category, activity: { id, name } })));
    },
  };
}
