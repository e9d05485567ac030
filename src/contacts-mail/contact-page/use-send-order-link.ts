import { readNow } from "@/app-frame/reading/use-rpc";
import { whichLanded } from "@/app-frame/saving/did-it-land";
import { rpc } from "@/app-frame/server/server-client";
import { serverUrl } from "@/app-frame/server/server-url";
import { shareText } from "@/platform/share-text";
import type { OrderPage } from "@/records/contacts";
import { useChooser } from "@/screen-kit/choosing/chooser";

/** Shares a customer's own link to one of the business's order pages. */
export function useSendOrderLink() {
  const choose = useChooser();
  return async ({ id: customerId, name }: { id: string; name: string }): Promise<void> => {
    const pages = (await readPages(customerId)).filter(({ enabled }) => enabled);
    const sourceId = await choose({
      title: `An order page for ${name}`,
      options: pages.map(({ sourceId, title, customerUrl }) => ({
        key: sourceId,
        label: title,
        subtitle: customerUrl && "They already have a link — the same one is shared",
      })),
      empty: "No order pages are on yet. Set one up on the website, under Order pages.",
    });
    if (!sourceId) return;
    const { url, pageName } = await rpc("mutation", "orderPages:customerLink", { sourceId, customerId }).catch(
      whichLanded(() => findLink(sourceId, customerId)),
    );
    const page = serverUrl(url.replace(/^https?:\/\/[^/]*/i, ""));
    await shareText(`Here's where you can order ${pageName} from us, with your details already filled in: ${page}`);
  };
}

const readPages = async (customerId: string): Promise<OrderPage[]> =>
  (await readNow("orderPages:list", { customerId })) ?? [];

/** One that was made, though its answer got lost. */
async function findLink(sourceId: string, customerId: string) {
  const page = (await readPages(customerId)).find((one) => one.sourceId === sourceId);
  return page?.customerUrl ? { url: page.customerUrl, pageName: page.title } : undefined;
}
