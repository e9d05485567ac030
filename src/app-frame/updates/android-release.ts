/** The newest package that the business's server offers. */
export interface AndroidRelease {
  build: number;
  url: string;
}

const NEAR =
  /^(localhost|127\.\d+\.\d+\.\d+|10\.\d+\.\d+\.\d+|192\.168\.\d+\.\d+|172\.(1[6-9]|2\d|3[01])\.\d+\.\d+|\[::1\]|.+\.local)$/;

/**
 * A release as the server offers it, or nothing when it can't be trusted with a file's name and Android's installer.
 * A development build may also fetch one in the clear from this machine or its network.
 */
export function readRelease(offered: unknown, isDevelopment: boolean): AndroidRelease | undefined {
  const { build, url } = (offered ?? {}) as Record<string, unknown>;
  if (!isBuildNumber(build) || typeof url !== "string" || !URL.canParse(url)) return undefined;
  const { protocol, hostname } = new URL(url);
  const isSafe = protocol === "https:" || (isDevelopment && protocol === "http:" && NEAR.test(hostname));
  return isSafe ? { build, url } : undefined;
}

const isBuildNumber = (value: unknown): value is number => Number.isSafeInteger(value) && Number(value) > 0;
