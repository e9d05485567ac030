/** Whether it is the phone itself that has refused something: its words are for developers, and it adds a code. */
export const isPhoneRefusal = (error: unknown): boolean =>
  error instanceof Error && "code" in error && typeof error.code === "string";
