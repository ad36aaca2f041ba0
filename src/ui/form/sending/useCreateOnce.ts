import { useEffect, useState } from 'react';
import { idempotentCreation } from './createOnce';

/**
 * Creates a form's record without duplicates, even after a lost response. If the form is closed
 * after a failure, a last look still finds out whether the record was created.
 */
export function useCreateOnce<Sent, Made>() {
  const [{ createOnce, close }] = useState(() => idempotentCreation<Sent, Made>());
  useEffect(() => close, [close]);
  return createOnce;
}
