import type { Addresses } from "./address";
import { faultAddresses } from "./faults";
import { signInAddresses } from "./sign-in";

/** Every plain address, one file a subject. */
export const allAddresses: Addresses = { ...faultAddresses, ...signInAddresses };
