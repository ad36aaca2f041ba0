const asItIs = (form: unknown) => form;

/**
 * Whether a form would send something else than it was opened with. `sent` makes of a form what is
 * sent; without it, all that the form holds is. Equal things are equal texts.
 */
export const hasChanges = <Form>(
  form: Form,
  opened: Form,
  sent: (form: Form) => unknown = asItIs,
): boolean => JSON.stringify(sent(form)) !== JSON.stringify(sent(opened));
