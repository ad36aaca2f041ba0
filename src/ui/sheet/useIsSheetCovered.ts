import { NavigationRouteContext } from '@react-navigation/native';
import { useContext, useState } from 'react';
import { useScreenBlur, useScreenFocus } from '@/navigation/handle';
import { hasUnsavedInput, useUnsavedInput } from '@/navigation/interruptions';

/**
 * Whether another screen covers that of an open sheet. A window lies above all screens, so the
 * sheet has to be hidden meanwhile.
 */
export function useIsSheetCovered(): boolean {
  const pageKey = useContext(NavigationRouteContext)?.key;
  const [isCovered, setIsCovered] = useState(false);
  const [hasInput, setHasInput] = useState(false);
  // The inputs of a hidden sheet are unmounted, and no longer protect what was typed.
  useUnsavedInput(hasInput);
  useScreenBlur(() => {
    setIsCovered(true);
    setHasInput(hasUnsavedInput(pageKey));
  });
  useScreenFocus(() => setIsCovered(false));
  return isCovered;
}
