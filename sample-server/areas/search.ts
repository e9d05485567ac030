/*
 * Answers two searches over the sample records. The palette gathers candidates kind by kind, by
 * name, number, paper, customer or place, then scores them, sorts them and cuts each group to the
 * size asked for. The POST address forgives slips in spelling instead, looks at names alone and
 * gives one flat list. Both send entities through asHit, so a hit has the same shape in either
 * answer, apart from the score that the palette adds.
 */
import { jobSiteOf } from "../../src/records/places";
import type { PaletteEntity } from "../../src/records/search";
import type { searchCalls } from "../../src/server-calls/search";
import type { Addresses } from "../engine/addresses";
import type { Answers } from "../engine/answers";
import { fitOf, fold, isNear, matches } from "../engine/search";
import type { Visit } from "../engine/store";
import { listEvents } from "./calendar/install-day";
import { addressOf, customerOf, textOf } from "./entities/jobs";
import type { StoredEntity } from "./entities/rows";
import { entities, jobOf } from "./entities/tables";
import { seenThreads } from "./inbox/mailboxes";
import { invoices } from "./invoices/tables";
import { materialTypes } from "./material-types/tables";
import { processes } from "./processes/tables";
import { productsOffered } from "./products/tables";
import { quotes } from "./quotes/tables";

/**
 * The order counts twice: the palette's groups come in it, and the POST search fills its limit in
 * it, so jobs can use up the places before a company is reached.
 */
const KINDS = ["project", "company", "person", "venue", "zone", "item", "group"] as const;

/**
 * The customer is looked up by way of the entity's job, so that a line can show whose it is. Of
 * the attributes, just the address and the hold go out.
 */
function asHit(entity: StoredEntity, visit: Visit) {
  const { _id, kind, name, number, stage, status, email, domain, attributes } = entity;
  return {
    _id,
    kind,
    group: kind,
    name,
    number,
    stage,
    status,
    email,
    domain,
    attributes: { address: attributes?.address, on_hold: attributes?.on_hold },
    company: customerOf(jobOf(entity, visit), visit)?.name,
  } satisfies PaletteEntity;
}

/** A job is known by its quote's number until it has its own. */
function fits(search: string, { name, email, attributes, ...job }: StoredEntity): boolean {
  // The job's own number wins over its quote's. Because the end of the search is compared, "job
  // 2009" finds number 2009 as well as "2009" does.
  const number = job.number ?? textOf(attributes?.quote_number);
  return matches(search, name, number, email) || (number !== undefined && fold(search).endsWith(String(number)));
}

/** A street or suburb finds who and what is there, and the jobs that are made for it. */
function isThere(search: string, { name, attributes, venueId = "" }: StoredEntity, { see }: Visit): boolean {
  const site = jobSiteOf(attributes, addressOf(see(entities, venueId)));
  const places = [attributes?.address, attributes?.install_address, site];
  // Without the check for a place, a record that has no address would be matched on its name
  // alone, which is the work of fits.
  return places.some(Boolean) && matches(search, name, ...places);
}

/** "Luna windows" is the job of the windows for Luna. */
const isOfCustomer = (search: string, job: StoredEntity, visit: Visit): boolean =>
  job.kind === "project" && matches(search, job.name, customerOf(job, visit)?.name);

/** The jobs with a quote or invoice of that number, or whose customer's order has it. */
function jobsByPaper(search: string, { list }: Visit): (entity: StoredEntity) => boolean {
  // The whole reference has to be equal after folding; a part of it finds nothing. Anything that
  // isn't a string, such as a missing order number, is no match.
  const isIt = (number: unknown) => typeof number === "string" && fold(number) === fold(search);
  const papers = [...list(quotes), ...list(invoices)].filter(({ reference }) => isIt(reference));
  // The papers are gone through once per search, and the function returned just looks ids up in
  // this set.
  const jobIds = new Set(papers.map(({ projectId }) => projectId));
  return ({ _id, attributes }) => jobIds.has(_id) || isIt(attributes?.customer_po);
}

/** However well its name fits, what is archived takes no other's place. */
const scored = (search: string, hit: PaletteEntity): PaletteEntity => ({
  ...hit,
  _score: 1 - fitOf(search, hit.status === "archived" ? "" : hit.name) / 10,
});

/**
 * The score falls as fitOf rises: 0 gives 1, and 3 gives 0.7. The sort is stable, so hits with
 * equal scores keep the order they came in, and found relies on that to put named ones first.
 */
const best = (search: string, hits: PaletteEntity[], most: number) =>
  hits
    .map((hit) => scored(search, hit))
    .sort((one, other) => (other._score ?? 0) - (one._score ?? 0))
    .slice(0, most);

/** A word with a slip in it is still near one of the name's. */
const isSlip = (search: string, name: string) =>
  fold(search)
    .split(" ")
    .every((word) =>
      fold(name)
        .split(" ")
        .some((other) => isNear(word, other.slice(0, word.length + 1))),
    );

export const searchAnswers: Answers<typeof searchCalls> & Addresses = {
  "search:palette": ({ text: search, perGroup }, visit) => {
    // Products and processes are matched by name alone, and their kind serves as their group.
    const named = (kind: string, all: { _id: string; name: string }[]) =>
      best(
        search,
        all.filter(({ name }) => matches(search, name)).map(({ _id, name }) => ({ _id, name, kind, group: kind })),
        perGroup,
      );
    const hasPaper = jobsByPaper(search, visit);
    // Job 2009 stands before all that is in a suburb with that postcode.
    const found = (kind: (typeof KINDS)[number]) => {
      const all = visit.list(entities, { kind });
      const live = all.filter(({ status }) => status !== "archived");
      // Archived jobs can still be found by name, number or paper, but not through their customer
      // or place. Archived records of other kinds are left out altogether.
      const archivedJobs = kind === "project" ? all.filter(({ status }) => status === "archived") : [];
      const named = [...live, ...archivedJobs].filter((entity) => fits(search, entity) || hasPaper(entity));
      const around = live.filter((entity) => isOfCustomer(search, entity, visit) || isThere(search, entity, visit));
      // The set keeps the first place of an entity that is in both lists, so a job found by name
      // and by suburb comes once, among the named. This works because both lists hold the same
      // objects out of one call.
      return [...new Set([...named, ...around])];
    };
    return {
      entities: [
        ...KINDS.flatMap((kind) =>
          best(
            search,
            found(kind).map((entity) => asHit(entity, visit)),
            perGroup,
          ),
        ),
        ...named("product", productsOffered(visit)),
        ...named("process", visit.list(processes)),
      ],
      threads: seenThreads(visit)
        .filter(({ subject, summary }) => matches(search, subject, summary))
        .slice(0, perGroup)
        .map(({ _id, subject, summary, lastMessageAt }) => ({ _id, subject, summary, lastMessageAt })),
      events: listEvents(visit)
        .filter(({ title }) => matches(search, title))
        .slice(0, perGroup)
        .map(({ _id, title, allDay, startAt, jobId: entityId }) => ({ _id, title, allDay, startAt, entityId })),
      materials: visit
        .list(materialTypes)
        .filter(({ name }) => matches(search, name))
        .slice(0, perGroup)
        .map(({ _id, name, category }) => ({ _id, name, category })),
    };
  },

  "POST /api/search": async (visit, request) => {
    // The body is plain JSON, hence the conversions below. The defaults stand in for missing
    // members only: a limit of null becomes 0 and gives no hits.
    const { text = "", limit = 6 } = await request.json();
    // Every word typed must be near the start of some word in the name. That word is cut to one
    // letter more than was typed, so "brigth" is held against "brightw" and not against the whole
    // of "brightwater".
    const hits = KINDS.flatMap((kind) => visit.list(entities, { kind }))
      .filter(({ name, status }) => status !== "archived" && isSlip(String(text), name))
      .slice(0, Number(limit))
      .map((entity) => asHit(entity, visit));
    return Response.json({ hits });
  },
};
