/** Browsers ask by themselves when a file or the camera is opened. */
export async function askForCamera(): Promise<string> {
  return 'granted';
}

export async function askForPhotoLibrary(): Promise<string> {
  return 'granted';
}
