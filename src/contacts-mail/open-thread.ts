import { openScreen } from "@/app-frame/opening/open-screen";

/** Opens an e-mail conversation. */
export const openThread = (id: string) => openScreen("/inbox/[id]", { id });
