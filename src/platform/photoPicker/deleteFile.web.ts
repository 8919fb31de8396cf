/** A picked photo is an address that the page made for itself. */
export const deleteFile = async (address: string) => URL.revokeObjectURL(address);
