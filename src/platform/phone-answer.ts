/** What the user has said to the phone's question for something; "settings" when the phone won't ask them again. */
export type PhoneAnswer = "allowed" | "no" | "settings";
