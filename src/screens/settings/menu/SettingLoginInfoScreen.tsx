/*
 * Shows one row with the account's sign-in method and its phone number or email address, and at
 * the foot a row that opens the deactivation screen.
 */
import { observer } from 'mobx-react-lite';
import { SCREEN_SETTING_DEACTIVATE } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { push } from '@/navigation/moves';
import { useStore } from '@/stores/root';
import { MenuRow, MenuSection } from '@/ui/page/MenuSection';
import { ScrolledContent } from '@/ui/page/ScrolledContent';
import { ScrolledPage } from '@/ui/page/ScrolledPage';
import { signInName } from './signInName';

/** How the user signs in, with a link to deleting the account. */
export const SettingLoginInfoScreen = observer(function SettingLoginInfoScreen() {
  // While userInfo is undefined, signInName falls back to an empty object and gives the phone
  // number label with an empty value.
  const { label, value } = signInName(useStore().AuthStore.userInfo);
  return (
    <ScrolledPage
      title={strings.login_info}
      foot={
        <MenuRow
          isBold
          text={strings.deactivate_account}
          onPress={() => push(SCREEN_SETTING_DEACTIVATE)}
        />
      }
    >
      <ScrolledContent>
        <MenuSection>
          <MenuRow text={label} value={value} />
        </MenuSection>
      </ScrolledContent>
    </ScrolledPage>
  );
});
