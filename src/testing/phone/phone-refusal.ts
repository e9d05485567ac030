/** What the phone's packages throw: words for developers, and a code. */
export const phoneRefusal = (call: string, cause: string, code: string) =>
  Object.assign(new Error(`Call to function '${call}' has been rejected.\n→ Caused by: ${cause}`), { code });
