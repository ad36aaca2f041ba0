/** The state of the search screen: typed text, current search and open tab. */
type SearchState = {
  typed: string;
  /** Empty before the first search. */
  searched: string;
  tab: number;
  /** Whether autocomplete suggestions may cover the screen. */
  isCompleting: boolean;
};

export type SearchEvent =
  | { type: 'typed'; text: string }
  | { type: 'focused' }
  | { type: 'submitted'; keyword: string }
  | { type: 'tabOpened'; tab: number }
  | { type: 'cleared' }
  | { type: 'suggestionsClosed' };

export const initialSearchState = (tab = 0): SearchState => ({
  typed: '',
  searched: '',
  tab,
  isCompleting: false,
});

export function searchReducer(state: SearchState, event: SearchEvent): SearchState {
  switch (event.type) {
    // The field also reports texts set by the app, so only a focused field opens the suggestions.
    case 'typed':
      return event.text === state.typed ? state : { ...state, typed: event.text };
    case 'focused':
      return state.isCompleting ? state : { ...state, isCompleting: true };
    case 'submitted':
      return { ...state, typed: event.keyword, searched: event.keyword, isCompleting: false };
    case 'tabOpened':
      return event.tab === state.tab ? state : { ...state, tab: event.tab };
    case 'cleared':
      return initialSearchState();
    case 'suggestionsClosed':
      return { ...state, typed: state.searched, isCompleting: false };
  }
}

export const showsCompletions = ({ isCompleting, typed }: SearchState): boolean =>
  isCompleting && typed !== '';

/** What the back button does: it undoes one thing at a time. */
export function stepBack(state: SearchState): SearchEvent | 'leave' {
  if (showsCompletions(state)) return { type: 'suggestionsClosed' };
  return state.searched ? { type: 'cleared' } : 'leave';
}
