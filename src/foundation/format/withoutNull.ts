/**
 * Replaces `null` by `undefined`, so that default values apply everywhere in the app. Such a field
 * keeps its key and still overwrites an older value; lists drop such entries. Mutates the value, so
 * pass only one that was just parsed.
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
