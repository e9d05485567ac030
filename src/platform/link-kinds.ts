/**
 * Whether a link may be handed to the phone: web pages, calls, texts and e-mails. Many links stand in records, where
 * anybody may have written one that opens a file, runs a script or starts another app.
 */
export const mayBeOpened = (address: string): boolean => /^(https?:\/\/|tel:|sms:|mailto:)/i.test(address);

/** Whether a link from a record leads to a web page, and to nothing else that the phone would open. */
export const isWebLink = (address?: string): address is string => /^https?:\/\//i.test(address ?? "");
