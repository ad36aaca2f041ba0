/*
 * Wires a search field to four pieces of state and prints them all in one line of text. Typing
 * changes only the typed text, while submitting sets the searched text, raises the count and
 * closes the list. A second, narrow field shows a long placeholder and ignores what is submitted.
 */
import { useState } from 'react';
import { SearchField } from '@/components/search/SearchField';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { Page, Sample } from '../Page';

/** A small search screen: the typed text, the searched text, and a history to choose from. */
export function SearchPage() {
  // Kept apart from the typed text and passed back into the field. Choosing a keyword from the
  // history sets it without raising the count or closing the list.
  const [searched, setSearched] = useState('');
  const [typed, setTyped] = useState('');
  const [isListOpen, setIsListOpen] = useState(false);
  const [count, setCount] = useState(0);
  return (
    <Page>
      <Sample title="검색">
        <SearchField
          searchedKeyword={searched}
          isVisibleAutoCompleteKeywordList={isListOpen}
          onChangeText={setTyped}
          onFocus={() => setIsListOpen(true)}
          clearKeyword={() => setSearched('')}
          submitSearch={(keyword) => {
            setSearched(keyword);
            // Counts submissions rather than changes, so searching the same word twice still
            // shows.
            setCount((last) => last + 1);
            setIsListOpen(false);
          }}
        />
      </Sample>
      <CustomText props={{ testID: 'state' }}>
        {`입력 "${typed}", 검색 "${searched}", ${count}번, 추천 ${isListOpen ? '열림' : '닫힘'}`}
      </CustomText>
      {['2인용 텐트', '등산화'].map((keyword) => (
        <Pressable key={keyword} accessibilityRole="button" onPress={() => setSearched(keyword)}>
          <CustomText style={{ lineHeight: 44 }}>{keyword}</CustomText>
        </Pressable>
      ))}
      <Pressable accessibilityRole="button" onPress={() => setIsListOpen(false)}>
        <CustomText style={{ lineHeight: 44 }}>추천 닫기</CustomText>
      </Pressable>
      <Sample title="좁은 검색창, 긴 안내">
        <SearchField
          isAutoFocus={false}
          width={200}
          placeholder="함께할 크루 멤버의 닉네임을 입력해 주세요"
          submitSearch={() => undefined}
        />
      </Sample>
    </Page>
  );
}
