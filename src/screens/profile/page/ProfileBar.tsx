/*
 * Draws the bar at the top of a profile in one of two color schemes, chosen by `isWhite`. The
 * background, the status bar's text and the icons derive from that one flag, so they switch
 * together and stay readable. The bar keeps no state: its caller tracks the scroll position and
 * supplies the actions for sharing and the menu.
 */
import { View } from 'react-native';
import { colors } from '@/foundation/colors';
import { SCREEN_HOME } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { leave, openOrReturn } from '@/navigation/moves';
import { CustomStatusBar } from '@/ui/basic/CustomStatusBar';
import { IconButton } from '@/ui/basic/IconButton';
import { labels } from '@/ui/basic/labels';
import { PageHeader } from '@/ui/page/PageHeader';

/**
 * Leaves out `isWhite`, because `ProfileFrame` builds its own props on this type and sets the
 * color itself.
 */
export type ProfileBarProps = {
  title: string;
  /** False in the root of a tab. */
  hasBack: boolean;
  /**
   * Serves as the icon's name and also selects its accessible label.
   */
  menu: 'settings' | 'more';
  /**
   * Disables only the menu button; the share button stays enabled.
   */
  isMenuReady: boolean;
  onShare: () => void;
  onMenu: () => void;
};

/** The navigation bar: black like the header below it, and white once that is scrolled away. */
export function ProfileBar({
  title,
  hasBack,
  menu,
  isMenuReady,
  onShare,
  onMenu,
  isWhite,
}: ProfileBarProps & { isWhite: boolean }) {
  const ground = isWhite ? colors.$white : colors.$black;
  // Spread into all four buttons, so that the icons contrast with `ground`: black on white, or
  // white on black.
  const look = { size: 32, color: isWhite ? colors.$black : colors.$white };
  return (
    <View style={{ backgroundColor: ground }}>
      <CustomStatusBar barStyle={isWhite ? 'dark-content' : 'light-content'} />
      <PageHeader
        title={title}
        isTitleInContent
        isScrolled={isWhite}
        sideWidth={76}
        left={
          hasBack && (
            <>
              <IconButton
                {...look}
                isInstant
                name="back"
                label={labels.back}
                onPress={() => leave()}
              />
              <IconButton
                {...look}
                name="home"
                label={strings.tab_home}
                onPress={() => openOrReturn(SCREEN_HOME)}
              />
            </>
          )
        }
        right={
          <>
            <IconButton {...look} name="share" label={labels.share} onPress={onShare} />
            <IconButton
              {...look}
              name={menu}
              label={menu === 'settings' ? strings.setting : labels.more}
              isDisabled={!isMenuReady}
              onPress={onMenu}
            />
          </>
        }
      />
    </View>
  );
}
