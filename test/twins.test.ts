import { readdirSync } from 'node:fs';
import { expect, it } from 'vitest';
import { typeErrors } from './typeErrors';

// A component may be a class in one variant and a function in the other.
const exportsOf = `
import type { Component } from 'react';
type ExportsOf<Module> = {
  [Name in keyof Module]: Module[Name] extends new (props: infer Props) => Component
    ? (props: Props) => any
    : Module[Name];
};
`;

it('a platform variant (.web, .android, .ios) exports the same names and types as its module', () => {
  const twins = readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.(web|android|ios)\.tsx?$/.test(file))
    .map((file) => file.replace(/\.tsx?$/, ''));
  expect(twins).not.toEqual([]);
  const checks = twins.map((twin, index) => {
    const module = twin.replace(/\.\w+$/, '');
    return `export const fits${index} = (twin: ExportsOf<typeof import('@/${twin}')>): ExportsOf<typeof import('@/${module}')> => twin;`;
  });
  expect(typeErrors({ 'twins.ts': exportsOf + checks.join('\n') })).toBe('');
});
