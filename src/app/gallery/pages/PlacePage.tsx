/*
 * Shows the location map with progressively less data and once as an open map. The first sample
 * carries a name and both addresses, the second a single address, the third only coordinates.
 */
import { useState } from 'react';
import type { Place } from '@/records';
import { LocationMap } from '@/ui/map/LocationMap';
import { Page, Sample } from '../Page';

const position = { latitude: 37.5732, longitude: 126.8795 };
const address = '서울특별시 마포구 상암동 478-1';
const camp: Place = {
  ...position,
  name: '노을캠핑장',
  road_address: '서울특별시 마포구 하늘공원로 108-2',
  jibun_address: address,
};

/** The places in products and posts. */
export function PlacePage() {
  // Holds the last visibility the first map reported, shown in its title; it is empty until the
  // first report.
  const [said, setSaid] = useState('');
  return (
    <Page>
      <Sample title={`줄 ${said}`}>
        <LocationMap
          location={camp}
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
        <LocationMap location={camp} isVisibleMapview isVisibleAddress />
      </Sample>
    </Page>
  );
}
