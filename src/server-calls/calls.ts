import { mutation, optional, text } from "./call";

export const callsCalls = {
  /** Makes a phone one that rings. */
  "calls:registerDevice": mutation({
    token: text,
    platform: text,
    apnsEnv: text,
    deviceName: optional(text),
    appVersion: text,
  }),
  "calls:forgetDevice": mutation({ token: text }),
};
