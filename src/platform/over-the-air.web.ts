/** A reload of the page is the preview's update. */
export const takesUpdates = false;

export const fetchUpdate = async (): Promise<boolean> => false;

export const restartApp = async (): Promise<void> => window.location.reload();
