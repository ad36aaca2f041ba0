import { useRoute } from '@react-navigation/native';
import { useState } from 'react';
import type { Place } from '@/api/types';
import { LocationMap } from '@/components/map/LocationMap';
import { type RouteName, SCREEN_SEARCH_ADDRESS } from '@/foundation/routes';
import { push } from '@/navigation/moves';
import { Action, Page, Sample } from '../Page';

const position = { latitude: 37.5732, longitude: 126.8795 };
const address = '서울특별시 마포구 상암동 478-1';
const camp: Place = {
  ...position,
  name: '노을캠핑장',
  road_address: '서울특별시 마포구 하늘공원로 108-2',
  jibun_address: address,
};
const park: Place = { latitude: 37.5444, longitude: 127.0374, name: '서울숲' };

/** Asks for a place like a form, and shows it like a product or post. */
export function PlacePage() {
  const { name, params } = useRoute();
  const { addLocation = camp } = (params ?? {}) as { addLocation?: Place };
  const [said, setSaid] = useState('');
  const search = (recommendLocationList?: Place[]) =>
    push(SCREEN_SEARCH_ADDRESS, { returnScreen: name as RouteName, recommendLocationList });
  return (
    <Page>
      <Sample title="장소 찾기">
        <Action title="추천 없이 찾기" onPress={() => search()} />
        <Action title="추천받아 찾기" onPress={() => search([camp, park])} />
      </Sample>
      <Sample title={`줄 ${said}`}>
        <LocationMap
          location={addLocation}
          toggleIsVisibleModalMapView={(isVisible) => setSaid(isVisible ? '열림' : '닫힘')}
        />
      </Sample>
      <Sample title="주소만">
        <LocationMap location={{ ...position, address }} />
      </Sample>
      <Sample title="글 없는 곳">
        <LocationMap location={position} />
      </Sample>
      <Sample title="지도">
        <LocationMap location={addLocation} isVisibleMapview isVisibleAddress />
      </Sample>
    </Page>
  );
}
