import { openScreen } from "@/app-frame/opening/open-screen";

/** Calls the assistant, who answers with the question heard already. */
export const callZovri = (ask?: string): void => openScreen("/call-zovri", { ask: ask || undefined });
