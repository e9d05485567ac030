import { useEffect, useState } from "react";
import { refreshPath } from "@/app-frame/reading/query-cache";
import { rpc } from "@/app-frame/server/server-client";

/** What has been asked since the app started, by the lines. None is asked twice, whatever came of it. */
const asked = new Map<string, Promise<void>>();

function match(lines: string): Promise<void> {
  const matching =
    asked.get(lines) ??
    rpc("mutation", "products:suggestForLines", { lineIds: lines.split(",") })
      .then(() => refreshPath("jobSuggestions:job"))
      // It only saves the user looking for the products.
      .catch(() => {});
  asked.set(lines, matching);
  return matching;
}

/** Has the server look for the products of lines as soon as they show. Tells whether it still looks. */
export function useSuggestProducts(lineIds: readonly string[] = []): boolean {
  const lines = lineIds.join(",");
  const [matched, setMatched] = useState("");
  useEffect(() => {
    if (lines) void match(lines).then(() => setMatched(lines));
  }, [lines]);
  return lines !== "" && matched !== lines;
}
