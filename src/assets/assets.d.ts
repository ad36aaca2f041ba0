/** Fonts and pictures are numbers in the bundle; the asset registry knows their addresses. */
declare module '*.woff2' {
  const asset: number;
  export default asset;
}
declare module '*.png' {
  const asset: number;
  export default asset;
}
