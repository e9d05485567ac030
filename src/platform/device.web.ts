/** A browser tab is a phone of its own to the server. */
export const isRealDevice = true;

export const deviceName: string | undefined = "Browser preview";
export const modelName: string | undefined = undefined;

export const appVersion: string | undefined = undefined;
export const appBuild: string | undefined = undefined;
