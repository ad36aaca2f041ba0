import { useEffect } from 'react';
import { onShareCopied } from '@/foundation/share';
import { useToast } from '@/ui/toast/ToastMessage';

/** Renders nothing. Shows a toast when shared content was copied to the clipboard. */
export function ShareCopiedToast() {
  const toast = useToast();
  useEffect(() => onShareCopied(() => toast.show('shareCopied')), [toast]);
  return null;
}
