import { type ReactElement, useCallback, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { RowBoundary } from './RowBoundary';

const PER_LINE = 3;

/** Several rows of a list side by side. */
class Line<Item> {
  constructor(readonly items: readonly Item[]) {}
}

function linesOf<Item>(rows: readonly Item[]): Line<Item>[] {
  return Array.from(
    { length: Math.ceil(rows.length / PER_LINE) },
    (_, line) => new Line(rows.slice(line * PER_LINE, (line + 1) * PER_LINE)),
  );
}

type Row<Item> = { item: Item; index: number };

type Rows<Item> = {
  data: readonly Item[];
  keyExtractor: (item: Item) => string;
  renderItem: (row: Row<Item>) => ReactElement;
};

/**
 * Rows side by side, as one row each: unlike with columns of the list's own, its header has the
 * whole width, and other rows can take their place.
 */
export function useLines<Item>(
  rows: readonly Item[],
  isInLines: boolean,
  /** The rows bring their own size and space. */
  isPlain: boolean,
  keyOf: (item: Item) => string,
  renderItem: (row: Row<Item>) => ReactElement,
): Rows<Item> {
  const data = useMemo<readonly (Item | Line<Item>)[]>(
    () => (isInLines ? linesOf(rows) : rows),
    [isInLines, rows],
  );
  const keyOfRow = useCallback(
    (row: Item | Line<Item>): string =>
      row instanceof Line ? `from ${keyOf(row.items[0] as Item)}` : keyOf(row),
    [keyOf],
  );
  const renderRow = useCallback(
    ({ item: row, index }: Row<Item | Line<Item>>) =>
      row instanceof Line ? (
        <View style={[styles.line, !isPlain && styles.inset]}>
          {row.items.map((item, place) => (
            <View key={keyOf(item)} style={!isPlain && styles.cell}>
              <RowBoundary item={item}>
                {renderItem({ item, index: index * PER_LINE + place })}
              </RowBoundary>
            </View>
          ))}
        </View>
      ) : (
        <RowBoundary item={row}>{renderItem({ item: row, index })}</RowBoundary>
      ),
    [isPlain, keyOf, renderItem],
  );
  // The list only hands them on.
  return { data, keyExtractor: keyOfRow, renderItem: renderRow } as unknown as Rows<Item>;
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row' },
  inset: { marginHorizontal: 18.5 },
  // The space between cells stands at their sides: a third of the row stays a third.
  cell: { width: '33.333%', paddingHorizontal: 1.5, paddingBottom: 12 },
});
