/** Browsers bear any picture. */
export const copyForeignPicture = async (address: string): Promise<string> => address;
export const findForeignPicture = (address: string): string | undefined => address;
