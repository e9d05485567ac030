const dialled = (number: string) => number.replace(/[^\d+]/g, "");

export const phoneLink = (to: string) => `tel:${dialled(to)}`;

export const textLink = (to: string) => `sms:${dialled(to)}`;

/** What has a meaning in a link is encoded, so that an address can't fill in a subject, a body or further recipients. */
export const mailLink = (to: string) => `mailto:${to.replace(/[?&#%,;\s]/g, encodeURIComponent)}`;

/** A website is written with or without its scheme; whatever else stands there is opened as a web page or not at all. */
export const webLink = (website: string): string => {
  const address = website.trim();
  return /^https?:\/\//i.test(address) ? address : `https://${address}`;
};
