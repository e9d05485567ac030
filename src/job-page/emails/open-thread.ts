import { router } from "expo-router";

/** Opens an e-mail conversation. */
export const openThread = (id: string) => router.push({ pathname: "/inbox/[id]", params: { id } });

/** Some e-mails come without one. */
export const subjectWords = (subject: string): string => subject.trim() || "(no subject)";
