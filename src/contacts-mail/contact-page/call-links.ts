/** A number as it stands on file, but for its blanks. */
const dialled = (number: string) => number.replace(/\s/g, "");

export const callLink = (number: string) => `tel:${dialled(number)}`;

export const textLink = (number: string) => `sms:${dialled(number)}`;
