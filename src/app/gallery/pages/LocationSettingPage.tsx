import { useState } from 'react';
import { ModalLocationSettingScreen } from '@/screens/search/area/ModalLocationSettingScreen';
import { fillLists } from '../lists';

/** No screen of the app opens this one. */
export function LocationSettingPage() {
  useState(fillLists);
  return <ModalLocationSettingScreen />;
}
