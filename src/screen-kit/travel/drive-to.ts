import { openLink } from "@/platform/links";
import { directionsUrl } from "./map-links";
import { placeLine } from "./travel-words";

/** Opens the way to an address, which may run over several lines, in the maps app. */
export const driveTo = (address: string) => openLink(directionsUrl({ address: placeLine(address) }));
