/** What this build of the app has. These are no settings: they change with a release. */

/** Products can be put on jobs, and made from their lines. */
export const PRODUCTS_ON_JOBS: boolean = true;

/** Lines find their product by themselves; nothing asks for it yet. */
export const PRODUCT_MATCHING: boolean = false;
