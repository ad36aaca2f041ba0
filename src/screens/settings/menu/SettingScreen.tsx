/*
 * Draws the settings menu from the settingRows table: a row with a route pushes that screen, and a
 * row with an action calls the function of that name in `actions`. Two pieces of state decide what
 * lies over the menu: `page` for a web page in a modal and `isLeaving` for the logout question.
 * The sign-out itself starts only from the yes answer to that question.
 */
import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback, useState } from 'react';
import {
  APP_BUILD_NUMBER,
  APP_VERSION,
  POLICY_URL_TERMS,
  QUAREL_URL_RESEARCH,
} from '@/foundation/config';
import { SCREEN_SETTING_DEVELOP_OPTION } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { ignoreFailure } from '@/foundation/tracking/ignoreFailure';
import { trackEvent } from '@/foundation/tracking/tracking';
import { push } from '@/navigation/moves';
import * as messenger from '@/platform/services/messenger';
import { useStore } from '@/stores/root';
import { Question } from '@/ui/alert/Question';
import { MenuRow, MenuSection } from '@/ui/page/MenuSection';
import { ScrolledContent } from '@/ui/page/ScrolledContent';
import { ScrolledPage } from '@/ui/page/ScrolledPage';
import { ModalWebView } from '@/ui/webview/ModalWebView';
import { settingRows } from './settingRows';

/** The settings menu. */
export const SettingScreen = observer(function SettingScreen() {
  const { AuthStore, DataStore } = useStore();
  // Undefined means that no web page is open, so closing the modal resets it.
  const [page, setPage] = useState<{ title: string; uri: string }>();
  const [isLeaving, setIsLeaving] = useState(false);
  // The messenger is an overlay, which would stay above other screens.
  useFocusEffect(useCallback(() => () => ignoreFailure(messenger.hide), []));

  // Outside production the build number follows the version, as in '2.1.0 (57)'.
  const version = DataStore.isProduction ? APP_VERSION : `${APP_VERSION} (${APP_BUILD_NUMBER})`;
  // The keys have to match the action names in settingRows, because rows look up their handler by
  // name. In production openDeveloping is undefined, which leaves the version row without a press
  // handler.
  const actions = {
    showMessenger: () => {
      ignoreFailure(messenger.show);
      trackEvent('cscenter_inquiry', { place: 'profile_setting' });
    },
    showResearch: () =>
      setPage({ title: strings.research_panel_support, uri: QUAREL_URL_RESEARCH }),
    showTerms: () => setPage({ title: strings.policy_agree_title, uri: POLICY_URL_TERMS }),
    openDeveloping: DataStore.isProduction ? undefined : () => push(SCREEN_SETTING_DEVELOP_OPTION),
    signOut: () => setIsLeaving(true),
  };

  // A row has either a route or an action, and the `in` check tells TypeScript which. The section
  // without a title gets 'end' as its key, which stays unique only while there is one such
  // section.
  return (
    <ScrolledPage>
      <ScrolledContent>
        {settingRows.map(({ title, rows }) => (
          <MenuSection key={title ?? 'end'} title={title && strings[title]}>
            {rows.map((row) =>
              'route' in row ? (
                <MenuRow key={row.text} text={strings[row.text]} onPress={() => push(row.route)} />
              ) : (
                <MenuRow
                  key={row.text}
                  text={strings[row.text]}
                  value={row.action === 'openDeveloping' && version}
                  isBold={row.action === 'signOut'}
                  onPress={actions[row.action]}
                />
              ),
            )}
          </MenuSection>
        ))}
      </ScrolledContent>
      {page && <ModalWebView {...page} onRequestClose={() => setPage(undefined)} />}
      {isLeaving && (
        <Question
          alertType="logout"
          onYes={() => AuthStore.leaveAsUser()}
          onClose={() => setIsLeaving(false)}
        />
      )}
    </ScrolledPage>
  );
});
