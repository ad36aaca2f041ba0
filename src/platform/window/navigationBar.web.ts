/** Mobile browsers colour their own bars by the page's `theme-color`. */
export async function setLightNavigationBar(color: string): Promise<void> {
  const mark = document.createElement('meta');
  mark.name = 'theme-color';
  mark.content = color;
  document.head.append(mark);
}
