/**
 * Whether a link may be handed to the phone: web pages, calls, texts and e-mails. Many links stand in records, where
 * anybody may have written one that opens a file, runs a script or starts another app.
 */
export const mayBeOpened = (address: string): boolean => /^(https?:\/\/|tel:|sms:|mailto:)/i.test(address);
