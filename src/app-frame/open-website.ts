import { openLink } from "@/platform/links";
import { serverUrl } from "./server-url";

/** Opens a page of the business's website, for what the phone leaves to it. */
export const openWebsite = (path: string): void => void openLink(serverUrl(path));
