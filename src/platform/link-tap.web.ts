/** A browser's page keeps its own address. */
export const linkTap = (): string | null => null;
