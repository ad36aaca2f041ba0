// A list of people to select, with "select all" but without a page around it.
import 'expo';
import { LegendList } from '@legendapp/list/react-native';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useEffect, useState } from 'react';
import { AppRegistry } from 'react-native';
import type { CrewMember, CursorPage } from '../../src/records';
import {
  CheckRow,
  CrewMemberInviteListItem,
} from '../../src/screens/crew/invite/CrewMemberInviteListItem';
import { ToastMessage } from '../../src/ui/toast/ToastMessage';

/**
 * Shows the users related to one account as rows with a checkbox, under a header that selects them
 * all. One flag, `isAll`, decides the state of the header and of the rows alike; there is no
 * selection per person, so a row's own toggle gets this empty function and changes nothing.
 */
const nothing = () => undefined;

function People() {
  const [people, setPeople] = useState<readonly CrewMember[]>([]);
  const [isAll, setIsAll] = useState(false);
  useEffect(() => {
    fetch('/accounts/users/1/related-users')
      .then((response) => response.json())
      .then(({ results }: CursorPage<CrewMember>) => setPeople(results));
  }, []);
  // `data` stays the same array when `isAll` flips, so `extraData` has to carry the flag: it tells
  // the list to render its visible rows again.
  return (
    <LegendList
      id="invitable"
      style={{ flex: 1 }}
      data={people}
      extraData={isAll}
      keyExtractor={({ id }) => String(id)}
      estimatedItemSize={64}
      ListHeaderComponent={
        <CheckRow label="전체 선택" isChecked={isAll} onPress={() => setIsAll(!isAll)} />
      }
      renderItem={({ item }) => (
        <CrewMemberInviteListItem
          isSelectMode
          data={item}
          isInviteSelected={isAll}
          toggleInviteSelected={nothing}
        />
      )}
    />
  );
}

/**
 * Kept at module level, as a navigator created during a render would be a new component type and
 * remount its screen.
 */
const Stack = createNativeStackNavigator();

const App = () => (
  <ToastMessage>
    <NavigationContainer>
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        <Stack.Screen name="People" component={People} />
      </Stack.Navigator>
    </NavigationContainer>
  </ToastMessage>
);

AppRegistry.registerComponent('people', () => App);
AppRegistry.runApplication('people', { rootTag: document.getElementById('root') });
