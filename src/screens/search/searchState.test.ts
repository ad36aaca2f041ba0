import { expect, it } from 'vitest';
import {
  initialSearchState,
  type SearchEvent,
  searchReducer,
  showsCompletions,
  stepBack,
} from './searchState';

const after = (...events: SearchEvent[]) => events.reduce(searchReducer, initialSearchState());
const search = (keyword: string): SearchEvent => ({ type: 'submitted', keyword });
const type = (text: string): SearchEvent => ({ type: 'typed', text });

it('the back button closes the suggestions, then the results, then the screen', () => {
  let state = after(
    search('텐트'),
    { type: 'tabOpened', tab: 2 },
    { type: 'focused' },
    type('텐트 2'),
  );
  expect(showsCompletions(state)).toBe(true);

  state = searchReducer(state, stepBack(state) as SearchEvent);
  expect(state).toEqual({ typed: '텐트', searched: '텐트', tab: 2, isCompleting: false });
  state = searchReducer(state, stepBack(state) as SearchEvent);
  expect(state).toEqual(initialSearchState());
  expect(stepBack(state)).toBe('leave');
});

it('a text that a search puts into the field opens no suggestions', () => {
  const state = after({ type: 'focused' }, type('침'), search('침낭'), type('침낭'));
  expect(showsCompletions(state)).toBe(false);
  expect(searchReducer(state, type('침낭'))).toBe(state);
});
