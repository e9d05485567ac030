import { act, renderHook, waitFor } from "@testing-library/react-native";
import { inTheApp } from "@/testing/in-the-app";
import { queryCache, refreshReads } from "./query-cache";
import { useFollowingPages } from "./use-following-pages";

afterEach(() => queryCache.clear());

/** Three pages of one entry each, done at 3, 2 and 1. */
function openPages() {
  const asked: number[] = [];
  const server = { isDown: false };
  globalThis.fetch = async (_address, request) => {
    const { before = 4 } = JSON.parse(String(request?.body)).args;
    asked.push(before);
    if (server.isDown) return new Response("", { status: 401 });
    return Response.json({ value: { entries: [{ at: before - 1 }], more: before > 2 } });
  };
  const { result } = renderHook(
    () =>
      useFollowingPages("timeline:team", {}, ({ entries, more }) =>
        more ? { before: entries.at(-1)?.at } : undefined,
      ),
    inTheApp,
  );
  const shown = () => result.current.read.data?.flatMap(({ entries }) => entries.map(({ at }) => at));
  const loadMore = () => act(() => void result.current.loadMore());
  return { asked, server, result, shown, loadMore };
}

test("pages follow each other to the end, each asked for once, also while a refresh is under way", async () => {
  const { asked, result, shown, loadMore } = openPages();
  await waitFor(() => expect(shown()).toEqual([3]));
  loadMore();
  loadMore();
  await waitFor(() => expect(shown()).toEqual([3, 2]));
  act(() => void refreshReads());
  loadMore();
  await waitFor(() => expect(shown()).toEqual([3, 2, 1]));
  expect(result.current.read.hasNextPage).toBe(false);
  loadMore();
  expect(asked).toEqual([4, 3, 4, 3, 2]);
});

test("a page that couldn't be read leaves the others there, and is asked for again", async () => {
  const { server, result, shown, loadMore } = openPages();
  await waitFor(() => expect(shown()).toEqual([3]));
  server.isDown = true;
  loadMore();
  await waitFor(() => expect(result.current.read.isFetchNextPageError).toBe(true));
  expect(shown()).toEqual([3]);
  server.isDown = false;
  loadMore();
  await waitFor(() => expect(shown()).toEqual([3, 2]));
});
