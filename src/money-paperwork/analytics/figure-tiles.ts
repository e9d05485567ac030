import type { AnalyticsFigures, AnalyticsMeasure } from "@/records/analytics";
import { money } from "@/screen-kit/words";
import { counted, inDigits } from "@/words/counted";
import { type ChangeMark, changeOf, changeWords, pointsWords, quickerWords } from "./changes";

interface FigureTile {
  label: string;
  value: string;
  note: string;
  change?: ChangeMark;
  /** What the chart can show of it. */
  measure?: AnalyticsMeasure;
}

/** The six figures, in the order shown. */
export function figureTiles(now: AnalyticsFigures, before: AnalyticsFigures | null | undefined): FigureTile[] {
  const change = (key: AnalyticsMeasure | "averageJob") =>
    changeOf(now[key], before?.[key], changeWords(now[key] ?? 0, before?.[key]));
  const { jobsInvoiced, averageJob, wonRate, won, lost, waiting, daysToInvoice } = now;
  return [
    {
      label: "Invoiced",
      measure: "invoiced",
      value: money(now.invoiced),
      change: change("invoiced"),
      note: jobsInvoiced ? `${counted(jobsInvoiced, "job")}, before GST` : "Nothing invoiced",
    },
    {
      label: "Money in",
      measure: "moneyIn",
      value: money(now.moneyIn),
      change: change("moneyIn"),
      note: "Payments recorded in Zovri",
    },
    {
      label: "Jobs taken on",
      measure: "jobs",
      value: String(now.jobs),
      change: change("jobs"),
      note: "Opened and numbered, not lost",
    },
    {
      label: "Average job",
      value: averageJob == null ? "—" : money(averageJob),
      change: change("averageJob"),
      note: jobsInvoiced ? `Across ${counted(jobsInvoiced, "job")}` : "No jobs invoiced",
    },
    {
      label: "Quotes that went ahead",
      value: wonRate == null ? "—" : `${inDigits(wonRate)}%`,
      change: changeOf(wonRate, before?.wonRate, pointsWords(wonRate, before?.wonRate)),
      note: `${won} ahead, ${lost} lost${waiting ? `, ${waiting} open` : ""}`,
    },
    {
      label: "Days to invoice",
      value: daysToInvoice == null ? "—" : counted(daysToInvoice, "day"),
      change: changeOf(daysToInvoice, before?.daysToInvoice, quickerWords(daysToInvoice, before?.daysToInvoice), true),
      note: "Typical, from opening a job",
    },
  ];
}
