import {
  NavigationContainer,
  NavigationIndependentTree,
  useNavigation,
  useRoute,
} from '@react-navigation/native';
import {
  createNativeStackNavigator,
  type NativeStackNavigationProp,
} from '@react-navigation/native-stack';
import { useState } from 'react';
import {
  type RootParams,
  SCREEN_MODAL_ACTIVITY_SETTING,
  SCREEN_PRODUCT_FILTERING,
} from '@/foundation/routes';
import { ModalActivitySettingScreen } from '@/screens/product/activitySetting/ModalActivitySettingScreen';
import { CustomText } from '@/ui/basic/CustomText';
import { ScrollView } from '@/ui/basic/ScrollView';
import { fillLists } from '../lists';
import { Action } from '../Page';

type Request = Omit<RootParams[typeof SCREEN_MODAL_ACTIVITY_SETTING], 'returnScreen'>;

const requests: Record<string, Request> = {
  '상품 거르기': { activityId: 0 },
  '고른 상품 거르기': { activityId: 1, categoryId: 101 },
  '크루 거르기': { type: 'crew' },
  '글 거르기': { type: 'feed' },
  '상품 올리기': { isUpload: true, activityId: 2 },
  '크루 만들기': { type: 'crew', isUpload: true },
};

const Stack = createNativeStackNavigator<RootParams>();

/** The activity picker, with a screen that opens it and shows the result. */
export function ActivitySettingPage() {
  useState(fillLists);
  return (
    <NavigationIndependentTree>
      <NavigationContainer>
        <Stack.Navigator screenOptions={{ headerShown: false, animation: 'none' }}>
          <Stack.Screen name={SCREEN_PRODUCT_FILTERING} component={Opener} />
          <Stack.Screen
            name={SCREEN_MODAL_ACTIVITY_SETTING}
            component={ModalActivitySettingScreen}
          />
        </Stack.Navigator>
      </NavigationContainer>
    </NavigationIndependentTree>
  );
}

function Opener() {
  const navigation = useNavigation<NativeStackNavigationProp<RootParams>>();
  const { params } = useRoute();
  return (
    <ScrollView contentContainerStyle={{ padding: 20 }}>
      {Object.entries(requests).map(([title, request]) => (
        <Action
          key={title}
          title={title}
          onPress={() =>
            navigation.navigate(SCREEN_MODAL_ACTIVITY_SETTING, {
              ...request,
              returnScreen: SCREEN_PRODUCT_FILTERING,
            })
          }
        />
      ))}
      <CustomText props={{ testID: 'answer' }}>{JSON.stringify(params)}</CustomText>
    </ScrollView>
  );
}
