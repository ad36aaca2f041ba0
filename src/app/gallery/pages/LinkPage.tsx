/*
 * Runs a second navigation tree inside the gallery, where deep links and the app's moves can be
 * tried on a few routes. While the page is mounted, the shared `navigationRef` points at the inner
 * container, so code that navigates through it moves these screens. Most routes show `Place`,
 * which prints where it is and offers the links; the upload route shows `Form`, which guards
 * unsaved text.
 */
import {
  NavigationContainer,
  NavigationIndependentTree,
  useNavigationContainerRef,
  useRoute,
} from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { colors } from '@/foundation/colors';
import { API_PATH_ORIGIN, APP_SCHEME } from '@/foundation/config';
import {
  type RootParams,
  SCREEN_COMMUNITY,
  SCREEN_CREW_DETAIL,
  SCREEN_FEED_DETAIL,
  SCREEN_HOME,
  SCREEN_MESSAGE_DETAIL_CREW,
  SCREEN_MODAL_FEED_UPLOAD,
  SCREEN_MY_PROFILE,
  SCREEN_PRODUCT,
  SCREEN_PRODUCT_DETAIL,
  SCREEN_SEARCH,
  SCREEN_TAB_NAVIGATOR,
  type TabParams,
} from '@/foundation/routes';
import { createTabNavigator } from '@/navigation/createTabNavigator';
import { navigationRef } from '@/navigation/handle';
import { leave, openOrReturn, push } from '@/navigation/moves';
import { openDeepLink } from '@/navigation/openDeepLink';
import { CustomText } from '@/ui/basic/CustomText';
import { Heading } from '@/ui/basic/Heading';
import { Pressable } from '@/ui/basic/Pressable';
import { useLeaveQuestion } from '@/ui/form/sending/useLeaveQuestion';
import { CustomTextInput } from '@/ui/input/CustomTextInput';
import { ModalWebView } from '@/ui/webview/ModalWebView';
import { Page, Sample } from '../Page';

/**
 * Paths that follow the app's scheme, by label. They cover different cases: two products that
 * differ only in their id, a search word that is percent-encoded and one that is not, queries with
 * a list or a single value, a path without a query, and a path for which there is no screen.
 */
const links = {
  '상품 5': 'goods/5',
  '상품 7': 'goods/7',
  '글 5': 'feed/5',
  '캠핑 검색': 'search/%EC%BA%A0%ED%95%91?type=store',
  '가방 검색': 'search/가방',
  '브랜드 스토어': 'secondlist?type=brand&category=1,2',
  '전체 스토어': 'secondlist',
  '크루 지도': 'crewmap?activity=2',
  '내 리뷰': 'myprofile?type=review',
  '없는 화면': 'cart/1',
};

/**
 * Created once, outside the components. Navigators made during a render would be new component
 * types each time, and React would remount the screens and lose their state.
 */
const Tab = createTabNavigator<TabParams>();
const Stack = createNativeStackNavigator<RootParams>();

/**
 * A small copy of the app's routes: each screen shows its name and parameters, and links to open.
 */
export function LinkPage() {
  const container = useNavigationContainerRef<RootParams>();
  useEffect(() => {
    // While the page is open, `navigationRef` refers to these routes instead of the gallery's.
    const gallery = navigationRef.current;
    // React attaches refs before it runs effects, so the container is already there.
    navigationRef.current = container.current;
    return () => {
      // Without this step the ref would keep pointing at the closed tree, and moves made in the
      // gallery afterwards would miss its own routes.
      navigationRef.current = gallery;
    };
  }, [container]);
  // React Navigation doesn't accept a container nested in another one unless an independent tree
  // separates them. The tabs are listed first in the stack, which makes them its initial screen.
  return (
    <NavigationIndependentTree>
      <NavigationContainer ref={container}>
        <Stack.Navigator screenOptions={{ headerShown: false, animation: 'none' }}>
          <Stack.Screen name={SCREEN_TAB_NAVIGATOR} component={Tabs} />
          <Stack.Screen name={SCREEN_PRODUCT_DETAIL} component={Place} />
          <Stack.Screen name={SCREEN_FEED_DETAIL} component={Place} />
          <Stack.Screen name={SCREEN_CREW_DETAIL} component={Place} />
          <Stack.Screen name={SCREEN_MESSAGE_DETAIL_CREW} component={Place} />
          <Stack.Screen name={SCREEN_SEARCH} component={Place} />
          <Stack.Screen name={SCREEN_MODAL_FEED_UPLOAD} component={Form} />
        </Stack.Navigator>
      </NavigationContainer>
    </NavigationIndependentTree>
  );
}

/**
 * The tabs share one component, yet each has its own instance, with its own route and its own open
 * web page.
 */
function Tabs() {
  return (
    <Tab.Navigator>
      <Tab.Screen name={SCREEN_HOME} component={Place} />
      <Tab.Screen name={SCREEN_PRODUCT} component={Place} />
      <Tab.Screen name={SCREEN_COMMUNITY} component={Place} />
      <Tab.Screen name={SCREEN_MY_PROFILE} component={Place} />
    </Tab.Navigator>
  );
}

/**
 * Name and parameters are read from the current route, so one component can serve many routes and
 * still show which of them a link has reached. That also makes it visible whether a link opened a
 * new screen or changed the parameters of an existing one.
 */
function Place() {
  const { name, params } = useRoute();
  // Holds the address of the web page on show. Setting it opens the web view, and an empty string
  // closes it.
  const [page, setPage] = useState('');
  return (
    <View style={{ flex: 1, backgroundColor: colors.$white }}>
      <Page>
        <Sample title="여기">
          <Heading style={{ fontSize: 20 }}>{`${name} ${JSON.stringify(params ?? {})}`}</Heading>
        </Sample>
        <Sample title="링크">
          {Object.entries(links).map(([label, link]) => (
            <Button key={label} label={label} onPress={() => openDeepLink(APP_SCHEME + link)} />
          ))}
        </Sample>
        <Sample title="웹 페이지">
          <Button label="행사 안내" onPress={() => setPage(`${API_PATH_ORIGIN}/pages/event`)} />
        </Sample>

        <Button label="글쓰기" onPress={() => push(SCREEN_MODAL_FEED_UPLOAD)} />
        <Button label="이 화면 닫기" onPress={() => leave()} />
        <Button label="두 화면 닫기" onPress={() => leave(2)} />
      </Page>
      {page && <ModalWebView uri={page} title="웹 페이지" onRequestClose={() => setPage('')} />}
    </View>
  );
}

/** A form that asks before its text is lost. */
function Form() {
  const [text, setText] = useState('');
  // Input counts as unsaved as soon as the text isn't empty, even if it is a single space, and no
  // longer once it is cleared. The cancel button and the two links use the ordinary moves, so the
  // question can be tried with each; only the submit button goes through `leaveWithoutAsking`.
  const { question, leaveWithoutAsking } = useLeaveQuestion({
    hasUnsavedInput: text !== '',
    alertType: 'contentsUploadCancel',
  });
  return (
    <View style={{ flex: 1, padding: 20, backgroundColor: colors.$white }}>
      <CustomTextInput
        style={{ height: 52, fontSize: 16 }}
        props={{ value: text, onChangeText: setText, placeholder: '내용' }}
      />
      <Button label="취소" onPress={() => leave()} />
      <Button label="등록" onPress={() => leaveWithoutAsking()} />
      <Button label="상품 5" onPress={() => openDeepLink(`${APP_SCHEME}goods/5`)} />
      <Button label="스토어" onPress={() => openOrReturn(SCREEN_PRODUCT, { activityId: 1 })} />
      {question}
    </View>
  );
}

/**
 * The minimum height keeps a short label easy to touch, and the role announces it as a button to
 * screen readers.
 */
function Button({ label, onPress }: { label: string; onPress: () => void }) {
  return (
    <Pressable
      accessibilityRole="button"
      style={{ minHeight: 44, justifyContent: 'center' }}
      onPress={onPress}
    >
      <CustomText style={{ fontSize: 16, color: colors.$sunrise_orange }}>{label}</CustomText>
    </Pressable>
  );
}
