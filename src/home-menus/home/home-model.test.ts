import { accessFor } from "@/records/role-pages";
import { appItem, type HomeItem, type HomePage, type WidgetSize } from "./home-items";
import { homePages, keepPages, readKeptHome } from "./kept-home";
import { addItem, moveNear, moveToPage, pageWords, removePage } from "./page-edits";
import { dropTarget, fitted, layOut, metricsFor } from "./page-layout";
import { tidyPages } from "./starting-pages";

const app = (key: string) => appItem(key);
const widget = (id: string, size: WidgetSize, key = "todos"): HomeItem => ({ id, kind: "widget", widget: key, size });
const ids = (pages: readonly HomePage[]) => pages.map((page) => page.map(({ id }) => id.replace("app:", "")).join(" "));
const owner = accessFor({ runJobs: true, prices: true, allMail: true, owner: true, gallery: true });
const printer = accessFor({ off: ["requests"] });

test("a kept record that is damaged keeps what is sound", () => {
  expect(readKeptHome("Home")).toEqual({});
  expect(readKeptHome({ pages: [] })).toEqual({});
  expect(readKeptHome({ pages: [[]], columns: 5, known: ["jobs", 4] })).toEqual({ pages: [[]], known: ["jobs"] });
  const twice = app("jobs");
  const odd = [{ id: "x", kind: "app" }, widget("w", "huge" as WidgetSize), "text", { kind: "app", app: "inbox" }];
  expect(readKeptHome({ pages: [[twice, ...odd], 7, [twice, app("inbox")]] }).pages).toEqual([[twice], [app("inbox")]]);
  expect(readKeptHome({ wallpaper: { kind: "photo", uri: "a.jpg", dim: "0.4", soft: "true" } })).toEqual({
    wallpaper: { kind: "photo", uri: "a.jpg", dim: 0.25 },
  });
  expect(readKeptHome({ wallpaper: { kind: "photo" }, columns: "4" })).toEqual({});
});

test("Home starts by what somebody does and may have; what they take off doesn't come back", () => {
  expect(homePages({}, "printer", printer)).toHaveLength(3);
  expect(ids(homePages({}, "unheard of", owner))).toEqual(ids(homePages({}, "management", owner)));
  expect(ids(homePages({}, "install", owner))[0]).not.toContain("quick-scan");

  const first = keepPages({}, [[app("jobs")]], printer);
  expect(ids(homePages(first, "printer", printer))).toEqual(["jobs"]);
  // A new role brings what it allows beyond the old one, once.
  const promoted = homePages(first, "printer", owner);
  expect(ids(promoted)).toEqual([
    "jobs requests progress new-job approvals templates purchases gallery staff analytics",
  ]);
  expect(ids(homePages(keepPages(first, [[app("jobs")]], owner), "printer", owner))).toEqual(["jobs"]);
});

test("pages fit windows of any width", () => {
  const cases: [number, 3 | 4, number, number, number][] = [
    [320, 3, 3, 74, 114],
    [360, 4, 4, 60, 100],
    [599, 3, 3, 76, 116],
    [600, 3, 5, 60, 100],
    [1280, 4, 8, 60, 100],
  ];
  for (const [width, chosen, columns, icon, row] of cases)
    expect(metricsFor(width, chosen)).toMatchObject({ columns, icon, row });
});

const metrics = metricsFor(360, 3);
const apps = (count: number) => Array.from({ length: count }, (_, n) => app(`a${n + 1}`));

test("items fill the holes beside widgets, and a page that is too full spills in order", () => {
  const [first, second, third, fourth] = apps(4) as [HomeItem, HomeItem, HomeItem, HomeItem];
  const { frames } = layOut([first, widget("w", "small"), second, third, fourth], metrics, new Map(), 0);
  const place = ({ id }: HomeItem) => {
    const { x = 0, y = 0 } = frames.get(id) ?? {};
    return [Math.round((x - 16) / metrics.cell), Math.round((y - 4) / metrics.row)];
  };
  expect([first, second, third, fourth].map(place)).toEqual([
    [0, 0],
    [0, 1],
    [0, 2],
    [1, 2],
  ]);

  const full = fitted([apps(14)], metrics, new Map(), 560);
  expect(ids(full)).toEqual(["a1 a2 a3 a4 a5 a6 a7 a8 a9 a10 a11 a12", "a13 a14"]);
  // A list that isn't measured yet may still fit.
  const listed = [[widget("list", "list"), ...apps(12)]];
  expect(fitted(listed, metrics, new Map(), 560)).toBe(listed);
  expect(ids(fitted(listed, metrics, new Map([["list", 130]]), 560))).toHaveLength(2);
  expect(fitted([[widget("list", "list")]], metrics, new Map([["list", 3000]]), 560)).toHaveLength(1);
  const most = (before: number, height: number) =>
    layOut([...apps(before), widget("list", "list")], metrics, new Map(), height).frames.get("list")?.most;
  expect([most(0, 0), most(0, 600), most(9, 600)]).toEqual([undefined, 360, 234]);
});

test("a carried item lands where the finger says", () => {
  const page = [...apps(3), widget("small", "small"), app("last")];
  const layout = layOut(page, metrics, new Map(), 600);
  const over = (target: string, id: string, across = 0.5, down = 0.5) => {
    const { x = 0, y = 0, w = 0, h = 0 } = layout.frames.get(target) ?? {};
    return dropTarget(page, layout, { id, x: x + w * across, y: y + h * down }, metrics);
  };
  expect(over("app:a3", "app:a1", 0.1)).toEqual({ near: "app:a3", after: true });
  expect(over("app:a1", "app:a3", 0.9)).toEqual({ near: "app:a1", after: false });
  expect(over("small", "app:a1", 0.4)).toBeUndefined();
  expect(over("small", "app:a1", 0.6)).toEqual({ near: "small", after: true });
  const below = { x: 20, y: layout.height + 5 };
  expect(dropTarget(page, layout, { id: "app:a1", ...below }, metrics)).toEqual({ end: true });
  expect(dropTarget(page, layout, { id: "app:last", ...below }, metrics)).toBeUndefined();
});

test("pages are changed without losing anything", () => {
  const pages = [[widget("w", "list"), app("a"), app("b")], [widget("v", "small")]];
  expect(ids(addItem(pages, app("c"), 0))).toEqual(["w a b c", "v"]);
  expect(ids(addItem(pages, app("a"), 1))).toEqual(["w b", "v a"]);
  expect(ids(addItem(pages, widget("x", "small"), 3))).toEqual(["w a b", "v", "", "x"]);
  expect(ids(moveNear(pages, "app:a", "v", false))).toEqual(["w b", "a v"]);
  expect(moveNear(pages, "app:a", "gone", true)).toBe(pages);
  expect(ids(moveToPage(pages, "w", 2))).toEqual(["a b", "v", "w"]);
  expect(removePage([[app("a")]], 0)).toEqual([[]]);
  expect(tidyPages([[], []])).toEqual([[]]);
  expect([pages[0], pages[1], []].map((page = []) => pageWords(page))).toEqual(["2 apps and 1 widget", "1 widget", ""]);
});
