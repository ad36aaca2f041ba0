/**
 * The results of one run by their label, for example "ms for a flick". The first one is the main
 * result.
 */
type Figures = Readonly<Record<string, number>>;

const MIN_ROUNDS = 5;
const MAX_ROUNDS = 15;
/**
 * After this time in milliseconds a comparison ends, provided that it has this number of rounds.
 */
const TIME_LIMIT = 20_000;
const MIN_ROUNDS_IN_TIME = 3;
/** The relative error of the median at which a result is precise enough. */
const TARGET_ERROR = 0.02;

export function median(values: readonly number[]): number {
  return [...values].sort((one, other) => one - other)[Math.floor(values.length / 2)] ?? 0;
}

/**
 * The estimated relative error of the median: the median deviation from it, divided by the square
 * root of the number of values.
 */
function relativeError(values: readonly number[]): number {
  const middle = median(values);
  const distance = 1.48 * median(values.map((value) => Math.abs(value - middle)));
  return (1.25 * distance) / Math.sqrt(values.length) / (middle || 1);
}

const formatted = (value: number) => value.toFixed(value < 100 ? 1 : 0).padStart(7);

/**
 * Runs the candidates in turn, so that other load on the machine affects all of them alike, until
 * their main results are precise enough or the time is up. Then prints the medians with their
 * errors, each compared with the first candidate.
 */
export async function compare(runs: Record<string, () => Promise<Figures>>): Promise<void> {
  const results = Object.entries(runs).map(([name, run]) => ({ name, run, each: [] as Figures[] }));
  const values = (each: Figures[], what: string) => each.map((figures) => figures[what] ?? 0);
  const isPrecise = (each: Figures[]) => {
    const [first = ''] = Object.keys(each[0] ?? {});
    return relativeError(values(each, first)) <= TARGET_ERROR;
  };
  console.log(`comparing ${Object.keys(runs).join(', ')} …`);
  const start = Date.now();
  for (let round = 1; round <= MAX_ROUNDS; round += 1) {
    for (const { run, each } of results) each.push(await run());
    if (round >= MIN_ROUNDS && results.every(({ each }) => isPrecise(each))) break;
    if (round >= MIN_ROUNDS_IN_TIME && Date.now() - start > TIME_LIMIT) break;
  }

  const width = Math.max(...results.map(({ name }) => name.length)) + 1;
  const [baseline] = results;
  for (const { name, each } of results) {
    for (const [index, what] of Object.keys(each[0] ?? {}).entries()) {
      const value = median(values(each, what));
      const other = median(values(baseline?.each ?? [], what));
      const compared = each !== baseline?.each && other > 0;
      const times = compared ? `, ${(value / other).toFixed(2)} times the ${baseline?.name}` : '';
      const off = (100 * relativeError(values(each, what))).toFixed(1);
      const label = (index === 0 ? name : '').padEnd(width);
      console.log(
        `${label}${formatted(value)} ${what}${times} (± ${off} %, ${each.length} rounds)`,
      );
    }
  }
}
