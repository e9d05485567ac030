import { useState } from "react";
import { usePages } from "@/app-frame/reading/use-pages";
import type { ArgsOf } from "@/server-calls/all-calls";

/** The products that match a text, a page at a time; `filter` narrows them down further. */
export function useProductPages(text: string, page = 60, filter: Pick<ArgsOf<"products:list">, "folder"> = {}) {
  const asked = { text: text || undefined, ...filter };
  const { read, ...pages } = usePages("products:list", asked, { page, hasMore: ({ nextCursor }) => !!nextCursor });
  const [answered, setAnswered] = useState(text);
  if (answered !== text && read.data && !read.isPlaceholderData) setAnswered(text);
  return {
    list: read,
    rows: read.data?.rows ?? [],
    /** The text that these rows match, until those for a new one are there. */
    answered,
    ...pages,
  };
}
