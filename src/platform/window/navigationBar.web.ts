/** A mobile browser colours its own bars by this mark in the page. */
export async function setLightNavigationBar(color: string): Promise<void> {
  const mark = document.createElement('meta');
  mark.name = 'theme-color';
  mark.content = color;
  document.head.append(mark);
}
