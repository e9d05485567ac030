import { didItLand } from "@/app-frame/did-it-land";
import { save } from "@/app-frame/save";
import { readNow } from "@/app-frame/use-rpc";
import { unreadIn } from "./notification-words";

/** How many notifications are read at once. */
export const AT_MOST = 100;

/** Marks one notification as read, or all of them. */
export async function markRead(id?: string): Promise<void> {
  const isMarked = async () => {
    const feed = await readNow("notifications:feed", { limit: AT_MOST });
    if (id) return feed.items.find(({ _id }) => _id === id)?.read;
    // One that came in meanwhile says nothing of the others.
    return unreadIn(feed) === 0 || undefined;
  };
  await save("notifications:markFeed", id ? { ids: [id] } : {}).catch(didItLand(isMarked));
}
