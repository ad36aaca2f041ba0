/** A generated landscape of any size, so that the gallery works without a server. */
export function picture(width: number, height: number, sky = '#BFDCE6') {
  // Both turn a share of a side into whole pixels, so the drawing scales with the picture: at 1200
  // by 900 the circle's centre is x(0.72) = 864 and y(0.28) = 252.
  const x = (part: number) => Math.round(width * part);
  const y = (part: number) => Math.round(height * part);
  const svg = [
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">`,
    `<rect width="100%" height="100%" fill="${sky}"/>`,
    `<circle cx="${x(0.72)}" cy="${y(0.28)}" r="${y(0.09)}" fill="#FFD9A8"/>`,
    `<path d="M0 ${height}L${x(0.3)} ${y(0.35)} ${x(0.52)} ${y(0.7)} ${x(0.72)} ${y(0.48)} ${width} ${height}z" fill="#6F9483"/>`,
    `<path d="M0 ${height}V${y(0.8)}Q${x(0.4)} ${y(0.68)} ${width} ${y(0.86)}V${height}z" fill="#3F6B57"/>`,
    '</svg>',
  ].join('');
  // Encoded because the colours contain `#`, which would otherwise start a URL fragment and cut
  // the drawing off.
  return `data:image/svg+xml,${encodeURIComponent(svg)}`;
}

export const missingPicture = '/no-such-picture.jpg';
