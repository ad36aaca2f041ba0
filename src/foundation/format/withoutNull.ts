/**
 * Inside the app nothing is `null`: what the service sends so counts as absent, and defaults hold.
 * The key stays, so that it still overwrites an older value; a list goes on without such an entry.
 * Changes the value, fresh from its text.
 */
export function withoutNull<Value>(value: Value): Value {
  if (typeof value !== 'object') return value;
  if (value === null) return undefined as Value;
  const fields = value as Record<string, unknown>;
  for (const key of Object.keys(fields)) {
    const field = fields[key];
    if (typeof field === 'object') fields[key] = withoutNull(field);
  }
  return Array.isArray(value) && value.includes(undefined)
    ? (value.filter((entry) => entry !== undefined) as Value)
    : value;
}
