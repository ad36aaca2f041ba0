/** Browsers bear any picture. */
export const copyForeignPicture = async (address: string): Promise<string> => address;
