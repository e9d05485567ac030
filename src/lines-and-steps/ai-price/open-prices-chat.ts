import { openScreen } from "@/app-frame/open-screen";
import { rpc } from "@/app-frame/server-client";

/** Opens the conversation in which the assistant talks a job's prices through; for `useAction`. */
export async function openPricesChat(jobId: string): Promise<void> {
  const { conversationId } = await rpc("mutation", "aiPrices:chat", { jobId });
  openScreen("/chats/[id]", { id: conversationId });
}
