/** A page's scripts end with it. */
export const wasClosed = (): boolean => false;

export const startAnew = async (): Promise<void> => window.location.reload();
