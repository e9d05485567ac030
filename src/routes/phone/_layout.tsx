export { PhoneLayout as default } from "@/conversations/phone/phone-layout";

/** One call that is opened by its address has the tabs under it. */
export const unstable_settings = { anchor: "(tabs)" };
