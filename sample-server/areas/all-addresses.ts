import type { Addresses } from "../engine/addresses";
import { faultAddresses } from "../engine/fault-addresses";
import { uploadAddresses } from "../engine/upload-addresses";
import { phoneAddresses } from "./calls/phones";
import { driveAddresses } from "./drive/addresses";
import { geoAddresses } from "./geo/street-view";
import { locationAddresses } from "./location/points";
import { signInAddresses } from "./me/sign-in";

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
