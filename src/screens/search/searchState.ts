/** What the search shows: what is typed, what was searched, and which of its tabs. */
type SearchState = {
  typed: string;
  /** Empty before a search. */
  searched: string;
  tab: number;
  /** Completions may lie over the screen. */
  isCompleting: boolean;
};

export type SearchEvent =
  | { type: 'typed'; text: string }
  | { type: 'focused' }
  | { type: 'submitted'; keyword: string }
  | { type: 'turned'; tab: number }
  | { type: 'cleared' }
  | { type: 'completed' };

export const openedSearch = (tab = 0): SearchState => ({
  typed: '',
  searched: '',
  tab,
  isCompleting: false,
});

export function searchReducer(state: SearchState, event: SearchEvent): SearchState {
  switch (event.type) {
    // The field also tells of texts that nobody has typed: only its focus opens the completions.
    case 'typed':
      return event.text === state.typed ? state : { ...state, typed: event.text };
    case 'focused':
      return state.isCompleting ? state : { ...state, isCompleting: true };
    case 'submitted':
      return { ...state, typed: event.keyword, searched: event.keyword, isCompleting: false };
    case 'turned':
      return event.tab === state.tab ? state : { ...state, tab: event.tab };
    case 'cleared':
      return openedSearch();
    case 'completed':
      return { ...state, typed: state.searched, isCompleting: false };
  }
}

export const showsCompletions = ({ isCompleting, typed }: SearchState): boolean =>
  isCompleting && typed !== '';

/** What the way back does: one thing at a time. */
export function stepBack(state: SearchState): SearchEvent | 'leave' {
  if (showsCompletions(state)) return { type: 'completed' };
  return state.searched ? { type: 'cleared' } : 'leave';
}
