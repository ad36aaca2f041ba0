/**
 * Deep copies records, lists, sets and maps. Objects that are shared within the original are shared
 * within the copy.
 */
export function copyOf<Value>(original: Value): Value {
  const known = new Map<unknown, unknown>();
  const keep = <Copy>(value: unknown, copy: Copy) => {
    known.set(value, copy);
    return copy;
  };
  const copy = (value: unknown): unknown => {
    if (typeof value !== 'object' || value === null) return value;
    if (known.has(value)) return known.get(value);
    if (value instanceof Set) return keep(value, new Set(value));
    if (value instanceof Map) return keep(value, new Map(value));
    if (Array.isArray(value)) {
      const list = keep(value, value.slice());
      for (let place = 0; place < list.length; place += 1) list[place] = copy(list[place]);
      return list;
    }
    const record: Record<string, unknown> = keep(value, { ...value });
    for (const name in record) {
      if (typeof record[name] === 'object') record[name] = copy(record[name]);
    }
    return record;
  };
  return copy(original) as Value;
}
