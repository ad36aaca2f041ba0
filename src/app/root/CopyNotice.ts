import { useEffect } from 'react';
import { onShareCopied } from '@/foundation/share';
import { useToast } from '@/ui/toast/ToastMessage';

/** Tells that what was shared went to the clipboard. Draws nothing. */
export function CopyNotice() {
  const toast = useToast();
  useEffect(() => onShareCopied(() => toast.show('shareCopied')), [toast]);
  return null;
}
