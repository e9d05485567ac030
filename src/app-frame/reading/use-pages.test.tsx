import { act, renderHook, waitFor } from "@testing-library/react-native";
import { inTheApp } from "@/testing/in-the-app";
import { queryCache } from "./query-cache";
import { usePages } from "./use-pages";

afterEach(() => queryCache.clear());

test("a list grows by pages up to its end, and starts short again for another search", async () => {
  const limits: number[] = [];
  globalThis.fetch = async (_address, request) => {
    const { limit } = JSON.parse(String(request?.body)).args;
    limits.push(limit);
    return Response.json({ value: { rows: Array(Math.min(limit, 5)).fill({}), total: 5 } });
  };
  const list = renderHook(
    ({ search }: { search: string }) =>
      usePages(
        "entities:table",
        { kind: "person", search },
        { page: 2, hasMore: ({ rows, total }) => rows.length < total },
      ),
    { ...inTheApp, initialProps: { search: "a" } },
  );
  const { result } = list;
  const rows = () => result.current.read.data?.rows.length;
  await waitFor(() => expect(rows()).toBe(2));

  for (const length of [4, 5]) {
    act(() => {
      result.current.loadMore();
      result.current.loadMore();
    });
    expect(rows()).toBeGreaterThan(0);
    await waitFor(() => expect(rows()).toBe(length));
  }
  expect(result.current.more).toBe(false);
  act(() => result.current.loadMore());
  list.rerender({ search: "b" });
  await waitFor(() => expect(rows()).toBe(2));
  expect(limits).toEqual([2, 4, 6, 2]);
});

test("a page that couldn't be read leaves the others there, and is asked for again", async () => {
  let isDown = false;
  globalThis.fetch = async (_address, request) => {
    const { limit } = JSON.parse(String(request?.body)).args;
    return isDown ? new Response("", { status: 401 }) : Response.json({ value: { rows: Array(limit).fill({}) } });
  };
  const { result } = renderHook(
    () => usePages("entities:table", { kind: "person" }, { page: 2, hasMore: () => true }),
    inTheApp,
  );
  const rows = () => result.current.read.data?.rows.length;
  await waitFor(() => expect(rows()).toBe(2));
  isDown = true;
  act(() => result.current.loadMore());
  await waitFor(() => expect(result.current.read.isError).toBe(true));
  expect(rows()).toBe(2);
  isDown = false;
  act(() => result.current.loadMore());
  await waitFor(() => expect(rows()).toBe(4));
});
