import { useEffect } from 'react';
import { useToast } from '@/components/toast/ToastMessage';
import { onShareCopied } from '@/foundation/share';

/** Tells that what was shared went to the clipboard. Draws nothing. */
export function CopyNotice() {
  const toast = useToast();
  useEffect(() => onShareCopied(() => toast.show('shareCopied')), [toast]);
  return null;
}
