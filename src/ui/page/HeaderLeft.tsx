import type { ReactNode } from 'react';
import { View } from 'react-native';
import { BackButton } from '../basic/BackButton';
import { useHeaderPart } from './useHeaderPart';

const usual = () => <BackButton />;
const draw = (beside: ReactNode) => (
  <View style={{ flexDirection: 'row', alignItems: 'center' }}>
    <BackButton />
    {beside}
  </View>
);

/** What can be pressed beside the way back, as a title that leads somewhere. */
export const HeaderLeft = ({ children }: { children: ReactNode }) =>
  useHeaderPart({ side: 'headerLeft', draw, usual }, children);
