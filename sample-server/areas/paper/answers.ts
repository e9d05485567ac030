/*
 * Answers for the layouts that papers are printed from: listing, reading, saving, choosing,
 * removing, suggesting and previewing them. A layout begins as a copy of a starter, and each later
 * save keeps the replaced text as a version. Job sheets and packing lists can have one layout in
 * use, while other kinds are stored as `own`. The answers that change or suggest something refuse
 * anyone but a manager first. A preview prints the text it is sent, so it needs no saved layout.
 */
import {
  type KeptLayout,
  LAID_OUT_PAPERS,
  type LaidOutPaper,
  PAPER_KIND_WORDS,
  type PaperTemplates,
} from "../../../src/records/paper-layouts";
import type { paperCalls } from "../../../src/server-calls/paper";
import type { Addresses } from "../../engine/addresses";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import { paperPdf } from "../../engine/small-pdf";
import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";
import { activeLinesOf } from "../lines/job-lines";
import { managersOnly } from "../orgs/roles";
import { VIEWS } from "../progress";
import { printed } from "./printed";
import { STARTERS } from "./starters";
import { suggestion } from "./suggestion";
import { layouts } from "./tables";

const refuseUnlessManager = managersOnly("An owner or admin chooses how papers look.");

/**
 * Narrows the type as well, so that a starter's kind can be stored as it is once this says yes.
 */
const isLaidOut = (kind: string): kind is LaidOutPaper => LAID_OUT_PAPERS.some((paper) => paper === kind);

const keptFor = (kind: LaidOutPaper | "own", { list }: Visit): KeptLayout[] =>
  list(layouts, { kind }).map(({ _id: id, name, updatedBy }) => ({ id, name, updatedBy }));

/**
 * `inUse` is the id of the layout in use, or undefined when none is. At the start that gives
 * `ptp_pallet` for packing lists and nothing for job sheets.
 */
const paperOf = (kind: LaidOutPaper, visit: Visit): PaperTemplates["papers"][LaidOutPaper] => {
  const words = PAPER_KIND_WORDS[kind];
  return {
    name: words.charAt(0).toUpperCase() + words.slice(1),
    inUse: visit.list(layouts, { kind, inUse: true })[0]?._id,
    templates: keptFor(kind, visit),
  };
};

/**
 * Counted after jobs without active lines are dropped, so those take up no place.
 */
const HOW_MANY_JOBS = 5;

export const paperAnswers: Answers<typeof paperCalls> & Addresses = {
  "paper:own": (_args, visit) => keptFor("own", visit).map(({ id, name }) => ({ id, name })),

  "paper:templates": (_args, visit) => ({
    papers: { job_sheet: paperOf("job_sheet", visit), packing_list: paperOf("packing_list", visit) },
    starters: STARTERS.map(({ html: _html, ...starter }) => starter),
    own: keptFor("own", visit),
    views: VIEWS,
    jobs: visit
      .list(entities, { kind: "project", stage: "in_progress" })
      .filter(({ _id }) => activeLinesOf(_id, visit).length)
      .slice(0, HOW_MANY_JOBS)
      .map(({ _id: id, number, name }) => ({ id, number, name })),
  }),

  "paper:template": ({ id }, { see }) => {
    const layout = see(layouts, id);
    if (!layout) return null;
    // The versions stay in `kept` and go out with the layout; the name of who saved it last
    // doesn't.
    const { _id, updatedBy: _by, inUse = false, ...kept } = layout;
    return { id, inUse, ...kept };
  },

  "paper:save": ({ starter, id, html }, visit) => {
    refuseUnlessManager(visit);
    const updatedBy = visit.staff.name;
    return visit.quietly(({ add, get, newId, patch }) => {
      // A missing or unknown starter finds nothing here, and the call goes on as a save of an
      // existing layout.
      const from = STARTERS.find(({ key }) => key === starter);
      if (from) {
        const { name, kind, html: start } = from;
        const _id = newId("ptp").replace("-", "_");
        // Starters of the kinds `stickers` and `log` become `own`, as neither is a laid-out paper.
        add(layouts, { _id, name, kind: isLaidOut(kind) ? kind : "own", html: start, updatedBy, versions: [] });
        return { id: _id };
      }
      if (!id || !html) throw new Refusal(422, "There is nothing to save.");
      const { html: replaced, versions, updatedBy: by } = get(layouts, id);
      // The newest version comes first. It carries the replaced text and whoever saved that, with
      // the time at which it was replaced.
      patch(layouts, id, { html, updatedBy, versions: [{ at: visit.now, by, html: replaced }, ...versions] });
      return { id };
    });
  },

  "paper:use": ({ kind, id }, visit) => {
    refuseUnlessManager(visit);
    visit.quietly(({ list, patch }) => {
      // Goes through all layouts of the kind, so choosing one also puts the last one out of use.
      // An id that isn't among them leaves none in use.
      for (const { _id } of list(layouts, { kind })) patch(layouts, _id, { inUse: _id === id });
    });
  },

  "paper:remove": ({ id }, visit) => {
    refuseUnlessManager(visit);
    visit.quietly(({ get, remove }) => remove(layouts, get(layouts, id)._id));
  },

  "paper:suggest": ({ ask, html }, visit) => {
    refuseUnlessManager(visit);
    return suggestion(ask, html);
  },

  "POST /api/paper/preview": async (visit, request) => {
    // The body is plain JSON without a checked type, hence the `String` calls below.
    const { jobId, kind, html } = await request.json();
    const pdf = paperPdf(printed(String(kind), String(html), visit.get(entities, String(jobId)), visit));
    return new Response(pdf, { headers: { "content-type": "application/pdf" } });
  },
};
