import type { ComponentType } from 'react';
import {
  SCREEN_MODAL_LOCATION_SEARCH,
  SCREEN_MODAL_LOCATION_SETTING,
  SCREEN_PROFILE_PRODUCT,
} from '@/foundation/routes';
import { ModalLocationSearch } from '@/screens/search/area/ModalLocationSearch';
import { ActivitySettingPage } from './pages/ActivitySettingPage';
import { AlertPage } from './pages/AlertPage';
import { AppleSignUpPage } from './pages/AppleSignUpPage';
import { BankAccountPage } from './pages/BankAccountPage';
import { ChatPage } from './pages/ChatPage';
import { ChoicePage } from './pages/ChoicePage';
import { CrewPage } from './pages/CrewPage';
import { DrawingPage } from './pages/DrawingPage';
import { FilterPage } from './pages/FilterPage';
import { IconPage } from './pages/IconPage';
import { ImagePage } from './pages/ImagePage';
import { InputPage } from './pages/InputPage';
import { LinkPage } from './pages/LinkPage';
import { LoaderPage } from './pages/LoaderPage';
import { LocationSettingPage } from './pages/LocationSettingPage';
import { MapPage } from './pages/MapPage';
import { MediaPage } from './pages/MediaPage';
import { ModalPage } from './pages/ModalPage';
import { PictureListPage } from './pages/PictureListPage';
import { PlacePage } from './pages/PlacePage';
import { PostPage, ShortPostPage } from './pages/PostPage';
import { ProfileProductPage } from './pages/ProfileProductPage';
import { SearchPage } from './pages/SearchPage';
import { SheetPage } from './pages/SheetPage';
import { TabbedListsPage } from './pages/TabbedListsPage';
import { TextPage } from './pages/TextPage';
import { TitledListPage } from './pages/TitledListPage';
import { ToastPage } from './pages/ToastPage';
import { TradePage } from './pages/TradePage';
import { UploadPage } from './pages/UploadPage';
import { VideoPage } from './pages/VideoPage';
import { ViewerPage } from './pages/ViewerPage';
import { YoutubePage } from './pages/YoutubePage';

/** One entry per page. Its code is loaded when it is opened. */
export const pages: Record<string, () => ComponentType> = {
  ActivitySetting: () => ActivitySettingPage,
  Alert: () => AlertPage,
  AppleSignUp: () => AppleSignUpPage,
  Chat: () => ChatPage,
  BankAccount: () => BankAccountPage,
  Choice: () => ChoicePage,
  Crew: () => CrewPage,
  Drawing: () => DrawingPage,
  Filter: () => FilterPage,
  Icon: () => IconPage,
  Image: () => ImagePage,
  Input: () => InputPage,
  Link: () => LinkPage,
  Loader: () => LoaderPage,
  Map: () => MapPage,
  Media: () => MediaPage,
  Modal: () => ModalPage,
  PictureList: () => PictureListPage,
  Place: () => PlacePage,
  Post: () => PostPage,
  Search: () => SearchPage,
  Sheet: () => SheetPage,
  ShortPost: () => ShortPostPage,
  TabbedLists: () => TabbedListsPage,
  Text: () => TextPage,
  TitledList: () => TitledListPage,
  Toast: () => ToastPage,
  Trade: () => TradePage,
  Upload: () => UploadPage,
  Video: () => VideoPage,
  Viewer: () => ViewerPage,
  Youtube: () => YoutubePage,
  // Screens that nothing in the app opens yet, by their route names.
  [SCREEN_MODAL_LOCATION_SEARCH]: () => ModalLocationSearch,
  [SCREEN_MODAL_LOCATION_SETTING]: () => LocationSettingPage,
  [SCREEN_PROFILE_PRODUCT]: () => ProfileProductPage,
};
