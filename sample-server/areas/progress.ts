/*
 * Answers which views there are and draws one as a page of HTML: the jobs being made, under a
 * heading for each day. Data runs from wallOf, which picks, sorts and groups the jobs, to cardOf,
 * which draws a single one, with dayWords naming the days for both grouping and headings. Nothing
 * is kept between calls, so the page follows the time and the records of the visit that asks.
 */
import { format } from "date-fns/format";
import { isSameDay } from "date-fns/isSameDay";
import { startOfDay } from "date-fns/startOfDay";
import { jobCode } from "../../src/records/status-words";
import type { Instant } from "../../src/records/time";
import type { progressCalls } from "../../src/server-calls/progress";
import { joined } from "../../src/words/joined";
import { SYSTEM_FONT } from "../../src/words/system-font";
import type { Answers } from "../engine/answers";
import type { Visit } from "../engine/store";
import { codeParts } from "./entities/jobs";
import type { StoredEntity } from "./entities/rows";
import { entities } from "./entities/tables";
import { dateOf } from "./job-dates/next-date";
import { isBeingMade } from "./routes/floor-pieces";

/** Lists of jobs that the business has designed on its website. */
export const VIEWS = [{ id: "view-wall", name: "Workshop wall" }];

export const progressAnswers: Answers<typeof progressCalls> = {
  "progress:views": () => VIEWS,

  "progress:view": ({ id }, visit) => {
    // The id only has to be known; the page is drawn by wallOf whichever view it is. An unknown id
    // gives null.
    const view = VIEWS.find((one) => one.id === id);
    return view ? { name: view.name, html: wallOf(visit) } : null;
  },
};

/**
 * The ampersand has to go first. If it came after the others, "<" would become "&lt;" and then
 * "&amp;lt;", and readers would see the code instead of the sign.
 */
const text = (words = "") => words.replaceAll("&", "&amp;").replaceAll("<", "&lt;").replaceAll('"', "&quot;");

/**
 * The rules name colours only through the variables, so the dark scheme has to set nothing but
 * those. A new colour needs a value in both blocks.
 */
const STYLE = `
  :root { color-scheme: light dark; --ground: #f3f4f7; --card: #fff; --line: #e2e6ec; --text: #0f172a; --soft: #4f5b6d;
    --link: #2b63c6; --tint: #e8effb }
  @media (prefers-color-scheme: dark) {
    :root { --ground: #0b0c10; --card: #17181e; --line: #2a2d37; --text: #f1f5f9; --soft: #a9b3c2; --link: #6e9df2;
      --tint: #1d2a45 }
  }
  html { background: var(--ground) }
  body { font: 16px/1.35 ${SYSTEM_FONT}; color: var(--text) }
  main { padding: 4px 16px 32px }
  h2 { margin: 20px 4px 8px; font-size: 17px }
  section { background: var(--card); border: 1px solid var(--line); border-radius: 14px; overflow: hidden }
  article + article { border-top: 1px solid var(--line) }
  a { color: var(--link); text-decoration: none }
  .job { display: block; padding: 14px 16px 8px; color: inherit }
  .job b { display: block }
  .job span { color: var(--soft); font-size: 14px }
  nav { display: flex; flex-wrap: wrap; gap: 8px; padding: 0 16px 14px }
  nav a { padding: 11px 16px; border-radius: 22px; background: var(--tint); font-size: 15px; font-weight: 600 }`;

/** The jobs being made by the day that they are wanted, as the business has drawn it for the screen in the workshop. */
function wallOf(visit: Visit): string {
  // A job without a date counts as infinitely far off, so it passes the filter for past days and
  // sorts to the end. Two of them subtract to NaN, which sort takes as equal, so they keep their
  // order. The cut to twelve comes after sorting, to keep the soonest.
  const jobs = visit
    .list(entities, { kind: "project" })
    .filter(isBeingMade)
    .map((job) => ({ job, at: dateOf(job, visit)?.at ?? Number.POSITIVE_INFINITY }))
    .filter(({ at }) => at >= startOfDay(visit.now).getTime())
    .sort((one, other) => one.at - other.at)
    .slice(0, 12);
  // A Set keeps the order in which words were first added, so the headings follow the sorted dates
  // and "No date yet" comes last.
  const days = [...new Set(jobs.map(({ at }) => dayWords(at, visit.now)))].map((day) => {
    const ofDay = jobs.filter(({ at }) => dayWords(at, visit.now) === day);
    return `<h2>${day}</h2><section>${ofDay.map(({ job }) => cardOf(job, visit)).join("")}</section>`;
  });
  return `<style>${STYLE}</style><main>${days.join("")}</main>
    <script>document.body.textContent = "This must never run."</script>`;
}

function dayWords(at: Instant, now: Instant): string {
  // This has to come before format, which throws on a time that isn't finite.
  if (!Number.isFinite(at)) return "No date yet";
  return isSameDay(at, now) ? "Today" : format(at, "EEEE d MMMM");
}

function cardOf(job: StoredEntity, visit: Visit): string {
  const { _id: id, name, attributes } = job;
  const customer = visit.see(entities, job.parentId ?? "")?.name;
  // The customer's order number decides two things: with one, the card tells it among the facts;
  // without one, the card offers a link to add it.
  const order = attributes?.customer_po;
  const facts = joined([jobCode(codeParts(job)), customer, order ? `their order ${order}` : undefined]);
  return `<article>
    <a class="job" href="/app/projects/${id}"><b>${text(name)}</b> <span>${text(facts)}</span></a>
    <nav>
      <a href="/api/jobs/${id}/pdf/job_sheet">Job sheet</a>
      ${order ? "" : `<a href="#zovri:add-purchase-order:${id}">Add their order</a>`}
    </nav>
  </article>`;
}
