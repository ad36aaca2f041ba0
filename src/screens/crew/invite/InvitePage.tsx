/*
 * Shows a searchable, paged list of people and either lets each row send an invitation or collects
 * a selection for the Done button. The keyword is part of the list's query, while the selection is
 * kept apart from the rows and so survives a search. Rows report taps back here: a toggle changes
 * the selection, a sent invitation changes the row's status in the list. The checkbox above the
 * rows acts on everybody, or during a search on the results, which must all be loaded first.
 */
import { observer } from 'mobx-react-lite';
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ApiResponse, RequestConfig } from '@/api/client';
import { SearchField } from '@/components/search/SearchField';
import { strings } from '@/foundation/strings';
import { useEvent } from '@/foundation/useEvent';
import { useUnsavedInput } from '@/navigation/interruptions';
import type { CrewMember, CursorPage, MembersBody } from '@/records';
import { mergeById } from '@/stores/merge';
import type { Send } from '@/stores/requests';
import { usePagedList } from '@/stores/usePagedList';
import { CustomText } from '@/ui/basic/CustomText';
import { typeScale } from '@/ui/basic/typeScale';
import { PagedListView } from '@/ui/list/PagedListView';
import { HeaderAction } from '@/ui/page/HeaderAction';
import { ScrolledPage } from '@/ui/page/ScrolledPage';
import { CheckRow, CrewMemberInviteListItem, INVITED_TODAY } from './CrewMemberInviteListItem';
import {
  areChosen,
  isChosen,
  isEverybody,
  isSameSelection,
  nobody,
  normalised,
  type Selection,
  toggled,
  toggledAll,
  withSelected,
} from './selection';

type InvitePageProps = {
  back?: ReactNode;
  /** Name of the list's request in the log. */
  name: string;
  read: (config: RequestConfig) => Promise<ApiResponse<CursorPage<CrewMember>>>;
  /** Called instead of showing the error toast. */
  onFailure?: (error: unknown) => void;
} & (
  | {
      /** Invites people one by one. */
      invite: (body: MembersBody) => Send<unknown>;
    }
  | {
      /** Selects several people first. */
      choosing: {
        /**
         * Both the initial selection and the baseline that decides whether there is unsaved input.
         */
        opened: Selection;
        /** The number of people, if known. */
        total?: number;
        isReady: (selection: Selection, total: number) => boolean;
        onDone: (selection: Selection, total: number) => void;
      };
    }
);

/** The list of people to invite into a crew or chat, one by one or several at once. */
export const InvitePage = observer(function InvitePage({
  back,
  name,
  read,
  onFailure,
  ...way
}: InvitePageProps) {
  // The prop that is present selects the way of working; without choosing there is no Done button
  // and no checkbox above the list.
  const choosing = 'choosing' in way ? way.choosing : undefined;
  const [keyword, setKeyword] = useState('');
  // Starts with the caller's number, or 0, and is replaced when a page of the unfiltered list
  // arrives.
  const [total, setTotal] = useState(choosing?.total ?? 0);
  const [chosen, setChosen] = useState<Selection>(choosing?.opened ?? nobody);
  /**
   * Whether the checkbox above the search results was turned on or off, to be applied once all
   * results have loaded.
   */
  const [choosesAll, setChoosesAll] = useState<boolean>();
  const people = usePagedList<CrewMember>(
    {
      name,
      // Wraps the caller's read to pick up the total on the way; the response itself is passed on
      // unchanged.
      read: async (config) => {
        const response = await read(config);
        // The total of a search isn't the number of people.
        if (!config.params?.keyword) setTotal(response.data.total_count ?? 0);
        return response;
      },
      onFailure,
    },
    keyword ? { keyword } : {},
  );
  // During a search no rows are passed, because the results are only a part of the people whom the
  // total counts.
  const selection = normalised(chosen, keyword ? [] : people.items, total);
  useUnsavedInput(choosing !== undefined && !isSameSelection(selection, choosing.opened));
  // Covers only the rows loaded so far, which is why toggleAll loads the remaining pages before
  // using it on a search.
  const found = () => people.items.map(({ id }) => id);
  // Pages that aren't loaded yet may contain unselected people, unless everybody is selected.
  const areAllChosen =
    isEverybody(selection, total) || (!!keyword && !people.next && areChosen(selection, found()));
  // Runs after an await in toggleAll, so it has to work with the selection and rows of the latest
  // render, not those from the moment of the tap.
  const chooseFound = useEvent((isOn: boolean) =>
    setChosen(withSelected(selection, found(), isOn)),
  );
  const toggleAll = async () => {
    // Without a keyword the selection is switched as a whole, and no further pages need loading.
    if (!keyword) return setChosen(toggledAll(selection));
    // A tap while results are still loading reverses the pending choice: if choosesAll is true,
    // isOn becomes false.
    const isOn = !(choosesAll ?? areAllChosen);
    setChoosesAll(isOn);
    // If the pages can't all be loaded, the selection stays as it was. Clearing the pending choice
    // afterwards makes the checkbox show the real state again.
    if (await people.loadAll()) chooseFound(isOn);
    setChoosesAll(undefined);
  };
  // A stable function, so that a tap redraws only its own row.
  const toggle = useEvent((id: number) => setChosen(toggled(selection, id)));
  // Writes the new status into the loaded row, which turns its button to sent without reloading
  // the list.
  const markInvited = useEvent((id: number) =>
    people.change((items) => mergeById(items, { id, invite_status: INVITED_TODAY })),
  );
  // Done waits for a pending choice of all results, since the selection doesn't contain them yet.
  // It is also off while the list shows no rows, for example after a search that found nobody.
  const isReady =
    choosing !== undefined &&
    choosesAll === undefined &&
    people.items.length > 0 &&
    choosing.isReady(selection, total);

  // The selection is passed to the list as extraData because a toggle leaves the items themselves
  // unchanged, and the rows would otherwise not be drawn again.
  return (
    <ScrolledPage
      back={back}
      title={strings.invite_member}
      right={
        choosing && (
          <HeaderAction
            text={strings.done}
            isReady={isReady}
            onPress={() => choosing.onDone(selection, total)}
          />
        )
      }
      head={
        <View style={styles.search}>
          <SearchField
            placeholder={strings.input_search_following_placeholder}
            searchedKeyword={keyword}
            submitSearch={setKeyword}
            clearKeyword={() => setKeyword('')}
          />
        </View>
      }
    >
      <PagedListView
        id="invitable"
        list={people}
        emptyText={
          keyword ? strings.member_invite_search_list_empty : strings.member_invite_user_list_empty
        }
        drawing="person"
        estimatedItemSize={64}
        extraData={selection}
        header={
          choosing && (
            <CheckRow
              label={strings.select_all}
              isChecked={choosesAll ?? areAllChosen}
              style={styles.all}
              onPress={toggleAll}
            >
              <View style={styles.allText}>
                <CustomText fontWeight="bold" style={typeScale.row}>
                  {strings.select_all}
                </CustomText>
              </View>
            </CheckRow>
          )
        }
        renderItem={({ item }) =>
          'invite' in way ? (
            <CrewMemberInviteListItem data={item} invite={way.invite} onInvited={markInvited} />
          ) : (
            <CrewMemberInviteListItem
              isSelectMode
              data={item}
              isInviteSelected={isChosen(selection, item.id)}
              toggleInviteSelected={toggle}
            />
          )
        }
      />
    </ScrolledPage>
  );
});

/**
 * The text of the top checkbox row ignores touches, so a tap on it reaches the pressable that
 * fills the row.
 */
const styles = StyleSheet.create({
  search: { paddingBottom: 8, paddingHorizontal: 20 },
  all: { minHeight: 52 },
  allText: { flex: 1, pointerEvents: 'none' },
});
