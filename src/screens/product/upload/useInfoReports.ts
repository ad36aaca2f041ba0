import { useRef } from 'react';
import type { EventParams } from '@/foundation/tracking/events';
import { trackEvent } from '@/foundation/tracking/tracking';
import { useEvent } from '@/foundation/useEvent';

type Info = EventParams['upload_second_info']['type'];

export type ReportInfo = (type: Info, value: unknown) => void;

/**
 * Sends a statistics event when the seller of a new product has entered a kind of information, once
 * for each kind.
 */
export function useInfoReports(isNew: boolean): ReportInfo {
  const reported = useRef(new Set<Info>());
  return useEvent<ReportInfo>((type, value) => {
    if (!isNew || !value || reported.current.has(type)) return;
    reported.current.add(type);
    trackEvent('upload_second_info', { type });
  });
}
