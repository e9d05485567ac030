import { createHash, randomBytes } from "node:crypto";
import { type Browser, chromium, type Page, type ViewportSize } from "playwright-core";
import type { StaffKey } from "../sample-server/areas/orgs/staff";
import { findChromium, NO_CHROMIUM } from "./chromium";

/** A browser for the journeys; the same everywhere, and quiet towards the network. */
export function openBrowser(...flags: string[]): Promise<Browser> {
  const executablePath = findChromium();
  if (!executablePath) throw new Error(NO_CHROMIUM);
  return chromium.launch({
    executablePath,
    args: [
      "--disable-quic",
      "--no-first-run",
      "--disable-background-networking",
      "--disable-component-update",
      ...flags,
    ],
  });
}

/** What the phone draws over the app, in points: its clock above, and three buttons below. */
const PHONE_EDGES = { top: 28, bottom: 48 };

export interface PhoneOptions {
  /** Where the preview is, without a path. */
  address: string;
  /** Who is signed in already; nobody when left out. */
  as?: StaffKey;
  dark?: boolean;
  /** Whether the browser is to save data, so that the code of each screen is loaded when it's opened. */
  savesData?: boolean;
  /** Dots to a point, as many as a phone has; fewer are drawn faster. */
  scale?: number;
  size?: ViewportSize;
  /** How many times larger than usual the phone's setting makes text. */
  text?: number;
}

/** A phone-sized browser tab of its own, with one of the staff signed in. Open a screen with `page.goto("/jobs")`. */
export async function openPhone(browser: Browser, options: PhoneOptions): Promise<Page> {
  const { address, as, dark, savesData, scale = 2, size = { width: 390, height: 844 }, text } = options;
  const context = await browser.newContext({
    baseURL: address,
    viewport: size,
    deviceScaleFactor: scale,
    hasTouch: true,
    // Only a phone's browser makes text larger.
    isMobile: !!text,
    colorScheme: dark ? "dark" : "light",
    locale: "en-AU",
    timezoneId: "Australia/Sydney",
  });
  if (as) {
    const session = await signIn(address, as);
    // Once a tab: a sign-out must stay one when the page is loaded again. Pages within the app keep nothing.
    await context.addInitScript((kept) => {
      if (window !== window.top) return;
      if (window.sessionStorage.getItem("signed-in-by-test")) return;
      window.sessionStorage.setItem("signed-in-by-test", "yes");
      window.sessionStorage.setItem("zovri.session.2", kept);
    }, JSON.stringify(session));
  }
  if (text) {
    await context.addInitScript(`window.textSize = ${text}`);
    await context.addInitScript({ path: "browser-tests/larger-text.js" });
  }
  // On a slow signal each save is followed by many reads, and a busy machine draws late.
  context.setDefaultTimeout(90_000);
  const page = await context.newPage();
  const screen = await context.newCDPSession(page);
  await screen.send("Emulation.setSafeAreaInsetsOverride", { insets: PHONE_EDGES });
  if (savesData) await screen.send("Emulation.setDataSaverOverride", { dataSaverEnabled: true });
  return page;
}

/** Signs in by the real exchange, less the page where a person picks themselves. */
async function signIn(address: string, as: StaffKey) {
  const verifier = randomBytes(32).toString("base64url");
  const redirectUri = `${address}/oauth`;
  const asked = new URLSearchParams({
    response_type: "code",
    client_id: "zovri-app",
    redirect_uri: redirectUri,
    scope: "zovri",
    state: "journey",
    code_challenge: createHash("sha256").update(verifier).digest("base64url"),
    code_challenge_method: "S256",
    as,
  });
  const page = await fetch(`${address}/oauth/authorize?${asked}`, { redirect: "manual" });
  const code = new URL(page.headers.get("location") ?? "").searchParams.get("code") ?? "";
  const reply = await fetch(`${address}/api/oauth/token`, {
    method: "POST",
    body: new URLSearchParams({
      grant_type: "authorization_code",
      code,
      redirect_uri: redirectUri,
      client_id: "zovri-app",
      code_verifier: verifier,
    }),
  });
  const tokens = await reply.json();
  return {
    accessToken: tokens.access_token,
    refreshToken: tokens.refresh_token,
    expiresAt: Date.now() + tokens.expires_in * 1000,
  };
}
