/*
 * Puts the crew's page together around one `page` object from `useCrewPage`, which the header,
 * head, tabs and menus share. The screen itself holds the open tab, the open sheet and the scroll
 * offset; children ask for changes through callbacks and get the new state back as props.
 * Membership decides between the write button with padded lists and the join button at the foot.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { MemberMenu } from '@/components/crew/MemberMenu';
import { inCrewForm } from '@/components/post/postMenuActions';
import { useReadingReport } from '@/components/post/useReadingReport';
import { BottomSheetUpload } from '@/components/upload/BottomSheetUpload';
import { CreateButton, useCreateButtonPadding } from '@/components/upload/CreateButton';
import { colors } from '@/foundation/colors';
import {
  SCREEN_CREW_DETAIL,
  SCREEN_MODAL_FEED_ACTIVITY_RECORD_UPLOAD,
  SCREEN_MODAL_FEED_UPLOAD,
} from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { useEvent } from '@/foundation/useEvent';
import { push } from '@/navigation/moves';
import { useScreenParams } from '@/navigation/screenParams';
import { useParamsOnce } from '@/navigation/useParamsOnce';
import type { CrewMember, FeedData } from '@/records';
import { ActionButton } from '@/ui/basic/ActionButton';
import { useAnimatedValue } from '@/ui/motion/useAnimatedValue';
import { TabbedPage } from '@/ui/page/TabbedPage';
import { AlbumTab } from './AlbumTab';
import { CrewHead } from './CrewHead';
import { CrewHeader } from './CrewHeader';
import { CrewMenu } from './CrewMenu';
import { CrewTabs } from './CrewTabs';
import { InformationTab } from './InformationTab';
import { PostMenu } from './PostMenu';
import { PostsTab } from './PostsTab';
import { BottomSheetCrewChatCreate } from './rooms/BottomSheetCrewChatCreate';
import { BottomSheetCrewChatGuide } from './rooms/BottomSheetCrewChatGuide';
import { RoomsTab } from './rooms/RoomsTab';
import { useChatCreationLink } from './rooms/useChatCreationLink';
import { useCrewChatCreation } from './rooms/useCrewChatCreation';
import { useCrewPage } from './useCrewPage';

/**
 * One value for all the sheets, so opening one replaces another and `undefined` means none. Sheets
 * that need no data are plain names; the objects carry the post or member that the menu is about.
 * Check for an object before using `in`, which throws on a string.
 */
type Sheet = 'menu' | 'write' | 'guide' | 'room' | { post: FeedData } | { member: CrewMember };

/**
 * Index of the chats tab in `tabs` below. The write button shows on the tabs before it, 0 to 2, so
 * a tab added or moved there needs this number changed too.
 */
const ROOMS = 3;
/**
 * The option of the upload sheet that leads to the activity record form; other options open the
 * ordinary post form.
 */
const RECORD = 1;

/** A crew's page: information, posts, album and chats. */
export const CrewDetailScreen = observer(function CrewDetailScreen() {
  const page = useCrewPage();
  const { crew, crewId, state, isMember } = page;
  const [tab, setTab] = useTabFromParams();
  const [sheet, setSheet] = useState<Sheet>();
  // One value for the whole page: `TabbedPage`, the information tab and the header all get it, and
  // the header derives its colours from it.
  const offset = useAnimatedValue(0);
  // Supplies both the position of the write button and the space that lists leave for it.
  const room = useCreateButtonPadding();
  const closeSheet = () => setSheet(undefined);
  const onRead = useReadingReport();
  // Keeps the post itself in the sheet state, so the menu knows its subject without a lookup.
  const onMore = useEvent((post: FeedData) => setSheet({ post }));
  const write = () => setSheet('write');
  const createRoom = useCrewChatCreation(page);
  // Opens the same sheet as `onCreate` in the chats tab, so both ways end in `createRoom`.
  useChatCreationLink(page, () => setSheet('room'));
  // Others don't get the write button, so their lists need no space for it.
  const padding = isMember ? room.list : undefined;
  // Common to the information and posts tabs, which both list posts; each adds its own `isShown`.
  const posts = { page, padding, onMore, onRead };
  // The join button waits for `loaded`, because before that a member could be taken for a
  // stranger. The crew menu, the chat creation sheet and the member menu stay mounted and are told
  // whether to open; the other sheets are mounted just while they are open.
  return (
    <View style={styles.screen}>
      <CrewHeader page={page} offset={offset} onMore={() => setSheet('menu')} />
      <TabbedPage
        head={<CrewHead page={page} />}
        strip={<CrewTabs current={tab} onPress={setTab} onGuide={() => setSheet('guide')} />}
        tabs={[
          {
            key: 'info',
            content: (
              <InformationTab
                {...posts}
                isShown={tab === 0}
                offset={offset}
                onPressTab={setTab}
                onMemberMore={(member) => setSheet({ member })}
                onWrite={write}
              />
            ),
          },
          { key: 'feed', content: <PostsTab {...posts} isShown={tab === 1} /> },
          { key: 'album', content: <AlbumTab page={page} padding={padding} /> },
          { key: 'crewChat', content: <RoomsTab page={page} onCreate={() => setSheet('room')} /> },
        ]}
        current={tab}
        onChange={setTab}
        isSwiped={Platform.OS === 'ios'}
        offset={offset}
        foot={
          state === 'loaded' &&
          !isMember && (
            <ActionButton
              text={strings.join_crew}
              isBusy={page.isJoining}
              style={styles.join}
              onPress={page.join}
            />
          )
        }
      />
      {isMember && tab < ROOMS && <CreateButton style={room.button} onPress={write} />}

      <CrewMenu page={page} isOpen={sheet === 'menu'} onDismiss={closeSheet} />
      {sheet === 'write' && (
        <BottomSheetUpload
          screen="crew"
          onCallback={(option) =>
            push(
              option === RECORD
                ? SCREEN_MODAL_FEED_ACTIVITY_RECORD_UPLOAD
                : SCREEN_MODAL_FEED_UPLOAD,
              inCrewForm(crew),
            )
          }
          onDismiss={closeSheet}
        />
      )}
      {sheet === 'guide' && <BottomSheetCrewChatGuide onDismiss={closeSheet} />}
      <BottomSheetCrewChatCreate
        isOpen={sheet === 'room'}
        onCallback={createRoom}
        onDismiss={closeSheet}
      />
      {typeof sheet === 'object' && 'post' in sheet && (
        <PostMenu page={page} post={sheet.post} onDismiss={closeSheet} />
      )}
      <MemberMenu
        crewId={crewId}
        member={typeof sheet === 'object' && 'member' in sheet ? sheet.member : undefined}
        onRemoved={page.memberRemoved}
        onDismiss={closeSheet}
      />
    </View>
  );
});

/** The open tab. Route parameters can select one, even while the page is open. */
function useTabFromParams() {
  const [{ tabIndex }] = useScreenParams(SCREEN_CREW_DETAIL);
  // The parameter sets the first tab, 0 if it is missing; later renders keep the state, so new
  // parameters need the hook below.
  const [tab, setTab] = useState(tabIndex ?? 0);
  // Parameters handled here without a `tabIndex` lead to tab 0, not to the tab that was open.
  useParamsOnce(SCREEN_CREW_DETAIL, ['tabIndex'], ({ tabIndex: next = 0 }) => setTab(next));
  return [tab, setTab] as const;
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.$white },
  join: { marginVertical: 6 },
});
