/** Six digits or more, with no more between them than blanks, brackets, dots and dashes. */
const NUMBER = /(?:\+[ (]*)?\d(?:[^\S\r\n]|[-–.()])*(?:\d(?:[^\S\r\n]|[-–.()])*){5,}/;

/** The number that is dialled for what stands on file: the first one, where there are two. */
function dialled(onFile: string): string {
  const [number] = NUMBER.exec(onFile) ?? [onFile];
  return (
    number
      // The 0 of "+44 (0)20" is for those who call without the country's code.
      .replace(/(\d\s*)\(0\)/, "$1")
      .replace(/[^\d+]/g, "")
      .replace(/^\+610/, "+61")
      // A spreadsheet takes the first 0 or "+" off, and "02 5550 1201 0491 570 156" is two numbers.
      .replace(/^(?=61[2-478]\d{8}$)/, "+")
      .replace(/^(?=[2-478]\d{8}$)/, "0")
      .replace(/^(0[1-9]\d{8})\d+$/, "$1")
  );
}

export const phoneLink = (to: string) => `tel:${dialled(to)}`;

export const textLink = (to: string) => `sms:${dialled(to)}`;

/** What has a meaning in a link is encoded, so that an address can't fill in a subject, a body or further recipients. */
export const mailLink = (to: string) => `mailto:${to.replace(/[?&#%,;\s]/g, encodeURIComponent)}`;

/** A website is written with or without its scheme; whatever else stands there is opened as a web page or not at all. */
export const webLink = (website: string): string => {
  const address = website.trim();
  return /^https?:\/\//i.test(address) ? address : `https://${address}`;
};
