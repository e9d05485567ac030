import type { Addresses } from "./address";
import { driveAddresses } from "./drive";
import { faultAddresses } from "./faults";
import { geoAddresses } from "./geo";
import { locationAddresses } from "./location";
import { phoneAddresses } from "./phones";
import { signInAddresses } from "./sign-in";
import { uploadAddresses } from "./uploads";

/** Every plain address, one file a subject. */
export const allAddresses: Addresses = {
  ...driveAddresses,
  ...faultAddresses,
  ...geoAddresses,
  ...locationAddresses,
  ...phoneAddresses,
  ...signInAddresses,
  ...uploadAddresses,
};
