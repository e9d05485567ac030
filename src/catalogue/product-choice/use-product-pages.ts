import { usePages } from "@/app-frame/use-pages";
import type { ArgsOf } from "@/server-calls/all-calls";

/** The products that match a text, a page at a time; `filter` narrows them down further. */
export function useProductPages(text: string, page = 60, filter: Pick<ArgsOf<"products:list">, "folder"> = {}) {
  const asked = { text: text || undefined, ...filter };
  const { read, ...pages } = usePages("products:list", asked, { page, hasMore: ({ nextCursor }) => !!nextCursor });
  return { list: read, rows: read.data?.rows ?? [], ...pages };
}
