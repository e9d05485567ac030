/** The browser keeps a picked picture for as long as the page is open. */
export const keepPicture = async (address: string, _name: string): Promise<string> => address;

export const forgetPicture = (address: string): void => URL.revokeObjectURL(address);
