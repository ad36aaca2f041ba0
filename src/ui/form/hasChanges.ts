const asItIs = (form: unknown) => form;

/**
 * Whether a form differs from what it was opened with. `sent` maps a form to its request body, so
 * that differences that aren't sent don't count. Compared as JSON.
 */
export const hasChanges = <Form>(
  form: Form,
  opened: Form,
  sent: (form: Form) => unknown = asItIs,
): boolean => JSON.stringify(sent(form)) !== JSON.stringify(sent(opened));
