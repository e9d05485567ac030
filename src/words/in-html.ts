/** Words as they stand in a page of HTML, where none of them is a tag. */
export const inHtml = (words: string): string => words.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);
