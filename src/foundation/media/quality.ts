/** The remote configuration may leave out entries. */
type QualityTable = Readonly<Record<string, number>>;

/** JPEG quality in percent. Keys are file sizes in megabytes, each the lower bound of its range. */
export const DEFAULT_IMAGE_QUALITY = { 0: 100, 1: 70, 2: 40, 4: 20, 8: 10 } as const;
/** Mbit/s by resolution class. */
export const DEFAULT_VIDEO_QUALITY = { 360: 1, 480: 1.25, 720: 2.5, 1080: 4 } as const;

let imageQuality: QualityTable = DEFAULT_IMAGE_QUALITY;
let videoQuality: QualityTable = DEFAULT_VIDEO_QUALITY;

export function setUploadImageQuality(table: QualityTable): void {
  imageQuality = table;
}

export function setuploadVideoQuality(table: QualityTable): void {
  videoQuality = table;
}

/** Percent. The service counts 1,024,000 bytes as a megabyte here. */
export function imageQualityFor(bytes: number, table = imageQuality): number {
  const megabytes = bytes / 1_024_000;
  const band = ([8, 4, 2, 1] as const).find((bound) => megabytes >= bound) ?? 0;
  return table[band] ?? DEFAULT_IMAGE_QUALITY[band];
}

/** Bit/s. The shorter side decides. */
export function videoBitrateFor({ width, height }: { width: number; height: number }): number {
  const side = Math.min(width, height);
  const resolution = side < 480 ? 360 : side < 720 ? 480 : side < 1080 ? 720 : 1080;
  return 1_000_000 * (videoQuality[resolution] ?? DEFAULT_VIDEO_QUALITY[resolution]);
}
