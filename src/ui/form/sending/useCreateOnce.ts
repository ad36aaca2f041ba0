import { useEffect, useState } from 'react';
import { creations } from './createOnce';

/**
 * Creates what a form holds, and never a second one when an answer was lost. Whoever gives the form
 * up after that still hears if the record was made.
 */
export function useCreateOnce<Sent, Made>() {
  const [{ createOnce, close }] = useState(() => creations<Sent, Made>());
  useEffect(() => close, [close]);
  return createOnce;
}
