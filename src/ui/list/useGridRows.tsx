import { type ReactElement, useCallback, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useColumns } from '../basic/largeTexts';
import { GridCell } from './GridCell';
import { RowBoundary } from './RowBoundary';

/** Several items side by side, rendered as one row of the list. */
class Line<Item> {
  constructor(readonly items: readonly Item[]) {}
}

function linesOf<Item>(rows: readonly Item[], perLine: number): Line<Item>[] {
  return Array.from(
    { length: Math.ceil(rows.length / perLine) },
    (_, line) => new Line(rows.slice(line * perLine, (line + 1) * perLine)),
  );
}

type Row<Item> = { item: Item; index: number };

type Rows<Item> = {
  data: readonly Item[];
  keyExtractor: (item: Item) => string;
  renderItem: (row: Row<Item>) => ReactElement;
};

/**
 * A grid whose lines are single rows of the list. Unlike with the list's `numColumns`, its header
 * keeps the full width, and it can change to one column.
 */
export function useGridRows<Item>(
  rows: readonly Item[],
  isInLines: boolean,
  /** The items define their own size and spacing. */
  isPlain: boolean,
  keyOf: (item: Item) => string,
  renderItem: (row: Row<Item>) => ReactElement,
): Rows<Item> {
  const columns = useColumns(3);
  const perLine = isPlain ? 3 : columns;
  const Cell = isPlain ? View : GridCell;
  const data = useMemo<readonly (Item | Line<Item>)[]>(
    () => (isInLines ? linesOf(rows, perLine) : rows),
    [isInLines, perLine, rows],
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
            <Cell key={keyOf(item)}>
              <RowBoundary item={item}>
                {renderItem({ item, index: index * perLine + place })}
              </RowBoundary>
            </Cell>
          ))}
        </View>
      ) : (
        <RowBoundary item={row}>{renderItem({ item: row, index })}</RowBoundary>
      ),
    [isPlain, Cell, perLine, keyOf, renderItem],
  );
  // The list only passes the rows from one of these to the next, so it needn't know their type.
  return { data, keyExtractor: keyOfRow, renderItem: renderRow } as unknown as Rows<Item>;
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row' },
  inset: { marginHorizontal: 18.5, marginBottom: 12 },
});
