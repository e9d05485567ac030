import { jobCode } from "../../src/records/status-words";
import type { progressCalls } from "../../src/server-calls/progress";
import type { Answers } from "../engine/answers";
import type { Visit } from "../engine/store";
import { codeParts } from "./entities/jobs";
import { entities } from "./entities/tables";

/** Lists of jobs that the business has designed on its website. */
export const VIEWS = [{ id: "view-wall", name: "Workshop wall" }];

export const progressAnswers: Answers<typeof progressCalls> = {
  "progress:views": () => VIEWS,

  "progress:view": ({ id }, visit) => {
    const view = VIEWS.find((one) => one.id === id);
    return view ? { name: view.name, html: wallOf(visit) } : null;
  },
};

const text = (words = "") => words.replaceAll("&", "&amp;").replaceAll("<", "&lt;").replaceAll('"', "&quot;");

/** The jobs being made as a table, as the business has drawn it on its website. */
function wallOf(visit: Visit): string {
  const rows = visit
    .list(entities, { kind: "project", stage: "in_progress" })
    .slice(0, 12)
    .map((job) => {
      const order = job.attributes?.customer_po
        ? text(String(job.attributes.customer_po))
        : `<a href="#zovri:add-purchase-order:${job._id}">Add their order</a>`;
      return `<tr><td><a href="/app/projects/${job._id}">${text(jobCode(codeParts(job)))}</a></td>
        <td>${text(job.name)}</td><td>${order}</td><td><a href="/api/jobs/${job._id}/pdf/job_sheet">Sheet</a></td></tr>`;
    });
  return `<style>body{font:15px system-ui,sans-serif;color:#16181d}table{border-collapse:collapse;width:100%}
    td,th{padding:10px;border-bottom:1px solid #dde1e8;text-align:left;vertical-align:top}a{color:#2b63c6}</style>
    <table><tr><th>Job</th><th>What</th><th>Their order</th><th></th></tr>${rows.join("")}</table>
    <script>document.body.textContent = "This must never run."</script>`;
}
