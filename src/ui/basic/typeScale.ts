/** All text sizes with their line heights. The weight is set by `fontWeight`. */
export const typeScale = {
  /** The question of a form step. */
  question: { fontSize: 24, lineHeight: 34 },
  /** Section headings. */
  section: { fontSize: 20, lineHeight: 24 },
  /** Screen titles and prices. */
  title: { fontSize: 16, lineHeight: 20 },
  /** Rows and buttons. */
  row: { fontSize: 16, lineHeight: 22 },
  /** Card titles and chips. */
  card: { fontSize: 14, lineHeight: 18 },
  /** Running text. */
  body: { fontSize: 14, lineHeight: 20 },
  detail: { fontSize: 12, lineHeight: 16 },
} as const;
