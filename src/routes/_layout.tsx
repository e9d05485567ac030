export { RootLayout as default } from "@/shell/root-layout";

/** A screen that is opened by its address has Home under it, so that "back" leads there. */
export const unstable_settings = { anchor: "(tabs)" };
