/** The address of the business's server, fixed when the app is built. */
export const serverAddress = process.env.EXPO_PUBLIC_ZOVRI_URL ?? "";
