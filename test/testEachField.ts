import { expect, test } from 'vitest';

type EachField<Form, NotEntered extends keyof Form> = {
  opened: Form;
  /** Another value for each field; the compiler reports a field that has none. */
  others: Required<Omit<Form, NotEntered>>;
  request: (form: Form) => unknown;
  /** Whether the form has unsaved input. */
  hasChanged?: (form: Form, opened: Form) => boolean;
};

/**
 * Tests for each field of a form that the request contains it, and that a change of it counts as
 * unsaved input. `NotEntered` names fields that the user doesn't fill in.
 */
export function testEachField<Form extends object, NotEntered extends keyof Form = never>({
  opened,
  others,
  request,
  hasChanged,
}: EachField<Form, NotEntered>): void {
  test.each(Object.entries(others))('a change of the field "%s" is sent', (field, other) => {
    const changed = { ...opened, [field]: other };
    expect(request(changed)).not.toEqual(request(opened));
    if (!hasChanged) return;
    expect(hasChanged(opened, opened)).toBe(false);
    expect(hasChanged(changed, opened)).toBe(true);
  });
}
