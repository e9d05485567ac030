/** "sign board" becomes "Sign board". */
export const capitalised = (text: string): string => text.charAt(0).toUpperCase() + text.slice(1);

/** The words for a key that nobody has named: "install_crew" becomes "Install crew". */
export const keyWords = (key: string): string => capitalised(key.replace(/[_-]+/g, " "));
