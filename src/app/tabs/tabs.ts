import type { ComponentType } from 'react';
import {
  SCREEN_COMMUNITY,
  SCREEN_HOME,
  SCREEN_MESSAGE,
  SCREEN_MY_PROFILE,
  SCREEN_PRODUCT,
  type TabParams,
} from '@/foundation/routes';
import type { StringKey } from '@/foundation/strings';
import type { EventParams } from '@/foundation/tracking/events';
import { MessageScreen } from '@/screens/chat/rooms/MessageScreen';
import { CommunityScreen } from '@/screens/community/list/Community';
import { HomeScreen } from '@/screens/home/HomeScreen';
import { ProductScreen } from '@/screens/product/list/Product';
import { ProfileScreen } from '@/screens/profile/tabs/ProfileScreen';
import type { IconName } from '@/ui/basic/Icon';

type Tab = {
  label: StringKey;
  icon: IconName;
  focusedIcon: IconName;
  /** The tab's name in the statistics. */
  type: EventParams['select_tab']['type'];
  load: () => ComponentType;
};

/** The main tabs, in their order. */
export const tabs: Record<keyof TabParams, Tab> = {
  [SCREEN_HOME]: {
    label: 'tab_home',
    icon: 'home',
    focusedIcon: 'homeFilled',
    type: 'home',
    load: () => HomeScreen,
  },
  [SCREEN_PRODUCT]: {
    label: 'store',
    icon: 'store',
    focusedIcon: 'storeFilled',
    type: 'store',
    load: () => ProductScreen,
  },
  [SCREEN_COMMUNITY]: {
    label: 'tab_community',
    icon: 'community',
    focusedIcon: 'communityFilled',
    type: 'crew',
    load: () => CommunityScreen,
  },
  [SCREEN_MESSAGE]: {
    label: 'message',
    icon: 'message',
    focusedIcon: 'messageFilled',
    type: 'message',
    load: () => MessageScreen,
  },
  [SCREEN_MY_PROFILE]: {
    label: 'tab_profile',
    icon: 'person',
    focusedIcon: 'personFilled',
    type: 'profile',
    load: () => ProfileScreen,
  },
};
export const tabNames = Object.keys(tabs) as (keyof TabParams)[];
