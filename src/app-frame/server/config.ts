import { pushProjectId } from "@/platform/app-info";
import { serverAddress } from "@/platform/server-address";

/** The server's base address, without a trailing "/". Join paths to it with `serverUrl`. */
export const ZOVRI_URL = serverAddress.replace(/\/$/, "");

/** The app's name towards the server: its OAuth client id and the mark on its writes. */
export const CLIENT_ID = "zovri-app";

/** The project key of product analytics; without one nothing is reported. */
export const ANALYTICS_KEY = process.env.EXPO_PUBLIC_ANALYTICS_KEY ?? "";
export const ANALYTICS_HOST = process.env.EXPO_PUBLIC_ANALYTICS_HOST ?? "";

export const PUSH_PROJECT_ID = pushProjectId;

/** Where directions and places open; the maps provider's web address. */
export const MAPS_URL = process.env.EXPO_PUBLIC_MAPS_URL ?? "https://www.google.com";

/** Where the newest Android app is to be had. */
export const APP_PAGE = process.env.EXPO_PUBLIC_APP_PAGE ?? `${ZOVRI_URL}/mobile`;

/** Where 3D models open in the phone's AR viewer. */
export const AR_VIEWER_URL = process.env.EXPO_PUBLIC_AR_VIEWER_URL ?? "https://arvr.google.com";

/** Where businesses have the addresses of their teams. */
export const TEAM_MAIL_DOMAIN = process.env.EXPO_PUBLIC_TEAM_MAIL_DOMAIN ?? "mail.zovri.example";

/** The web mails in which a message can be opened. */
export const OUTLOOK_URL = process.env.EXPO_PUBLIC_OUTLOOK_URL ?? "https://outlook.office.com";
export const GMAIL_URL = process.env.EXPO_PUBLIC_GMAIL_URL ?? "https://mail.google.com";
