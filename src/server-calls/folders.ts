/** Folders of products and other shelves. */
export const foldersCalls = {};
