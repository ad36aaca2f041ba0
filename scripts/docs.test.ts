import { readdirSync, readFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import { typeErrors } from '../test/typeErrors';

it('complete files in the guides compile', () => {
  const guides = readdirSync('docs')
    .filter((name) => name.endsWith('.md'))
    .map((name) => readFileSync(`docs/${name}`, 'utf8'));
  const files = guides.flatMap((text) =>
    [...text.matchAll(/^```tsx\n(import .*?)^```$/gms)].map(([, file = '']) => file),
  );
  expect(files).not.toEqual([]);
  const examples = files.map((file, index) => [`Example${index}.tsx`, file]);
  expect(typeErrors(Object.fromEntries(examples))).toBe('');
});
