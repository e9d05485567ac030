import type { VenueSite } from "@/records/venue-site";
import { type KeptPart, nextSite, partOnScreen, withoutPart } from "./next-site";
import type { SitePart } from "./open-site-edit";
import type { PartForm } from "./part-form";

const dockA = { id: "dock-a", name: "Dock A", max_height_mm: 2800, hours: [] };
const dockB = { id: "dock-b", name: "Dock B", hours: [] };
const doors = { name: "Doors", width_mm: 920 };
const site: VenueSite & { plan: string } = {
  type: "hotel",
  plan: "kept, though no phone knows it",
  docks: [dockA, dockB],
  surfaces: [doors, { name: "Window", width_mm: 600 }, { name: "Window", width_mm: 900 }],
  booking: { needed: true },
};

interface Save {
  part: SitePart;
  index?: number;
  typed?: PartForm;
  /** The site by the time of the save. */
  now?: VenueSite;
  sent?: KeptPart[];
}

/** Opens a part of the site, types and saves, while others may have changed the site. */
function saved({ part, index, typed, now = site, sent = [] }: Save): VenueSite | undefined {
  const onScreen = partOnScreen(site, part, index);
  const next = onScreen && nextSite(now, onScreen, sent, (form) => ({ ...form, ...typed }));
  // As it travels: members without a value are left out.
  return next && JSON.parse(JSON.stringify(next.site));
}

test("only the dock that is saved changes, and keeps its id", () => {
  expect(saved({ part: "dock", index: 0, typed: { name: " Dock one ", max_height_mm: "0", verify: true } })).toEqual({
    ...site,
    docks: [{ id: "dock-a", name: "Dock one", hours: [], verify: true }, dockB],
  });
});

test("a dock is found again after others have been added before it, and isn't put back once it is gone", () => {
  const added = { id: "new", name: "New", hours: [] };
  const now = { ...site, docks: [added, dockA, dockB] };
  expect(saved({ part: "dock", index: 1, typed: { note: "Ring" }, now })?.docks).toEqual([
    added,
    dockA,
    { ...dockB, note: "Ring" },
  ]);
  expect(saved({ part: "dock", index: 1, now: { ...site, docks: [dockA] } })).toBeUndefined();
});

test("sizes have no id: they are told by how they looked, or by a name that only one has", () => {
  const wider = { ...doors, width_mm: 1000 };
  const change = (index: number, surfaces: object[]) =>
    saved({ part: "surface", index, typed: { note: "Glass" }, now: { ...site, surfaces } })?.surfaces;
  expect(change(0, [{ name: "Window" }, wider])).toEqual([{ name: "Window" }, { ...wider, note: "Glass" }]);
  expect(change(2, [{ name: "Window", width_mm: 900 }])).toEqual([{ name: "Window", width_mm: 900, note: "Glass" }]);
  expect(change(2, [{ name: "Window", width_mm: 600 }])).toBeUndefined();
});

test("a new dock comes last under an id of its own, and isn't added again once a try has come through", () => {
  const named = { part: "dock", typed: { name: "Dock A" } } as const;
  const added = { id: "dock-a-2", name: "Dock A", hours: [] };
  expect(saved(named)?.docks).toEqual([dockA, dockB, added]);
  const now = { ...site, docks: [dockA, dockB, added] };
  expect(saved({ ...named, now, sent: [added] })?.docks).toEqual(now.docks);
  expect(saved({ part: "dock" })?.docks?.at(-1)).toEqual({ id: "loading-dock", name: "Loading dock", hours: [] });
});

test("hours and lines that say nothing are left out", () => {
  const hours = [
    { days: ["mon" as const], from: "7", to: "17:00" },
    { days: [], from: "7:00", to: "17:00" },
    { days: ["mon" as const], from: "7:00", to: "17:00", note: "ring first" },
  ];
  const typed = { hours, ppe: [" Hi-vis ", "  "], sign_in: " ", escorted: false };
  expect(saved({ part: "rules", typed })?.rules).toEqual({
    hours: hours.slice(2),
    ppe: ["Hi-vis"],
    escorted: false,
    charges: [],
    other: [],
  });
});

test("a zone's own facts stand beside the parts of its site", () => {
  expect(saved({ part: "zone", typed: { dock: "dock-b", seated: "420", level: "" } })).toEqual({
    ...site,
    dock: "dock-b",
    seated: 420,
  });
});

test("what is removed leaves the others in their order; what is gone already changes nothing", () => {
  const without = (part: SitePart, index: number | undefined, now: VenueSite) => {
    const onScreen = partOnScreen(site, part, index);
    return onScreen && withoutPart(now, onScreen, []);
  };
  expect(without("dock", 0, site)).toEqual({ ...site, docks: [dockB] });
  expect(without("booking", undefined, site)).toEqual({ ...site, booking: undefined });
  const now = { docks: [dockB] };
  expect(without("dock", 0, now)).toBe(now);
  expect(without("booking", undefined, now)).toBe(now);
});
