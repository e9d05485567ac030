/** What a stored file is for. */
export const FILE_ROLES = [
  "site_photo",
  "completed_photo",
  "loading_dock",
  "install_doc",
  "source_artwork",
  "print_file",
  "product_picture",
  "product_template",
  "venue_photo",
  "client_document",
  "proposal",
] as const;
export type FileRole = (typeof FILE_ROLES)[number];

/** What the install needs: photos of the site and of the finished work, and documents for the crew. */
export const INSTALL_FILE_ROLES: readonly FileRole[] = ["site_photo", "completed_photo", "install_doc", "loading_dock"];

/** The words shown for a file's role; some have none. */
export const ROLE_WORDS: Partial<Record<FileRole, string>> = {
  site_photo: "Site photo",
  completed_photo: "Finished install",
  loading_dock: "Loading dock / access",
  install_doc: "Install document",
  source_artwork: "Artwork",
  print_file: "Print file",
  product_picture: "Product",
  product_template: "Product",
};
