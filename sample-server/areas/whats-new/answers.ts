/*
 * Answers what is new, grouped by week and within a week into big, small and fixed. The news is
 * first cut to what the reader may be told, then by area, kind and search. Areas are counted
 * between those two steps, so their counts stay put while somebody filters.
 */
import { addWeeks } from "date-fns/addWeeks";
import { format } from "date-fns/format";
import { startOfWeek } from "date-fns/startOfWeek";
import type { WhatsNewItem } from "../../../src/records/whats-new";
import type { whatsNewCalls } from "../../../src/server-calls/whats-new";
import type { Answers } from "../../engine/answers";
import { matches } from "../../engine/search";
import { mayOpen } from "../orgs/roles";
import { NEWS } from "./sample";

const KIND_LABELS: Record<WhatsNewItem["kind"], string> = { new: "New", better: "Better", fixed: "Fixed" };
const CHOICES = [
  { key: "me", label: "For me", hint: "What changed on the pages that you use." },
  { key: "everyone", label: "For everyone", hint: "Everything that changed in Zovri." },
];
/**
 * How many weeks a call gets when it names no number; `more` is true just for this number.
 */
const SHOWN = 6;

export const whatsNewAnswers: Answers<typeof whatsNewCalls> = {
  "whatsNew:list": ({ showing = "me", area, kind, q = "", weeks = SHOWN }, { now, role }) => {
    // News without a page is told to everybody.
    const mine = NEWS.filter(({ page }) => showing !== "me" || !page || mayOpen(role, page));
    const wanted = mine.filter(
      (item) => (!area || item.area === area) && (!kind || item.kind === kind) && matches(q, item.title, item.body),
    );
    const areas = [...new Set(mine.map((item) => item.area))];
    return {
      showing,
      choices: CHOICES,
      areas: areas.map((name) => ({ name, count: mine.filter((item) => item.area === name).length })),
      kinds: Object.entries(KIND_LABELS).map(([key, label]) => ({ key, label })),
      weeks: Array.from({ length: weeks }, (_, ago) => {
        const items = wanted
          .filter(({ weeksAgo }) => weeksAgo === ago)
          .map(({ weeksAgo: _ago, area: _area, page: _page, big: _big, ...item }, index) => ({
            ...item,
            id: `news-${ago}-${index}`,
            kindLabel: KIND_LABELS[item.kind],
          }));
        // `big` has been taken off the items by now, so it is looked up again by title. Titles
        // therefore have to be unique.
        const isBig = ({ title }: WhatsNewItem) => wanted.some((item) => item.title === title && item.big);
        // Weeks start on Monday. With `now` on a Wednesday, `ago` 0 gives the Monday two days
        // before, and `ago` 2 the one sixteen days before.
        const day = addWeeks(startOfWeek(now, { weekStartsOn: 1 }), -ago);
        return {
          week: format(day, "yyyy-MM-dd"),
          label: ago ? `Week of ${format(day, "d MMMM")}` : "This week",
          big: items.filter(isBig),
          small: items.filter((item) => !isBig(item) && item.kind !== "fixed"),
          fixed: items.filter(({ kind: of }) => of === "fixed"),
        };
      }).filter(({ big, small, fixed }) => big.length + small.length + fixed.length),
      more: weeks === SHOWN,
    };
  },
};
