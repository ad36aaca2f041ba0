/** What one run gives: by what is measured, "ms for a flick", how much of it there was. */
type Figures = Readonly<Record<string, number>>;

const LEAST_ROUNDS = 5;
const MOST_ROUNDS = 15;
/** Milliseconds after which a comparison goes by what it knows, if that comes from so many rounds. */
const MOST_TIME = 20_000;
const ROUNDS_IN_HASTE = 3;
/** How far the median of the first figure may be off, as a part of it. */
const GOOD = 0.02;

export function median(values: readonly number[]): number {
  return [...values].sort((one, other) => one - other)[Math.floor(values.length / 2)] ?? 0;
}

/** How far the median is probably off, as a part of it: the usual distance from it, by their number. */
function doubt(values: readonly number[]): number {
  const middle = median(values);
  const distance = 1.48 * median(values.map((value) => Math.abs(value - middle)));
  return (1.25 * distance) / Math.sqrt(values.length) / (middle || 1);
}

const shown = (value: number) => value.toFixed(value < 100 ? 1 : 0).padStart(7);

/**
 * Runs each in turn, so that they share whatever else the machine does, until their first figures are
 * good enough or the time is up; then prints the medians, each compared with the first run's, and how
 * far they may be off.
 */
export async function compare(runs: Record<string, () => Promise<Figures>>): Promise<void> {
  const results = Object.entries(runs).map(([name, run]) => ({ name, run, each: [] as Figures[] }));
  const values = (each: Figures[], what: string) => each.map((figures) => figures[what] ?? 0);
  const isGood = (each: Figures[]) => {
    const [first = ''] = Object.keys(each[0] ?? {});
    return doubt(values(each, first)) <= GOOD;
  };
  console.log(`comparing ${Object.keys(runs).join(', ')} …`);
  const start = Date.now();
  for (let round = 1; round <= MOST_ROUNDS; round += 1) {
    for (const { run, each } of results) each.push(await run());
    if (round >= LEAST_ROUNDS && results.every(({ each }) => isGood(each))) break;
    if (round >= ROUNDS_IN_HASTE && Date.now() - start > MOST_TIME) break;
  }

  const width = Math.max(...results.map(({ name }) => name.length)) + 1;
  const [least] = results;
  for (const { name, each } of results) {
    for (const [index, what] of Object.keys(each[0] ?? {}).entries()) {
      const value = median(values(each, what));
      const other = median(values(least?.each ?? [], what));
      const compared = each !== least?.each && other > 0;
      const times = compared ? `, ${(value / other).toFixed(2)} times the ${least?.name}` : '';
      const off = (100 * doubt(values(each, what))).toFixed(1);
      const label = (index === 0 ? name : '').padEnd(width);
      console.log(`${label}${shown(value)} ${what}${times} (± ${off} %, ${each.length} rounds)`);
    }
  }
}
