import { isLiveLine } from "../../../src/records/lines";
import type { QuoteStatus } from "../../../src/records/quotes";
import { type Business, once } from "../../engine/business";
import { sampleCompanies } from "../entities/sample/companies";
import { linesOf, sampleJobs } from "../entities/sample/lines";
import type { SampleJob } from "../entities/sample/sample-job";
import { planOf } from "../invoices/plan";
import type { StoredLine } from "../lines/job-lines";
import { quoteReference } from "../numbers/references";
import { type PaperLine, paperLines, priced } from "../pricing/papers";
import type { StoredQuote } from "./rows";

/** For how many days the prices of a quote hold. */
export const DAYS_VALID = 30;

const GST = 0.1;

/** One quote of a job: what became of it, and how many days ago it went. */
interface Story {
  status: QuoteStatus;
  ago: number;
  /** The job's lines were others then. */
  before?: true;
  more?: Partial<StoredQuote>;
}

/** What became of a job's quotes, by the stage of the job. */
const USUAL: Record<string, Story[]> = {
  quote_sent: [{ status: "sent", ago: 5 }],
  in_progress: [{ status: "accepted", ago: 21 }],
  to_invoice: [{ status: "accepted", ago: 40 }],
  invoiced: [{ status: "accepted", ago: 60 }],
  paid: [{ status: "accepted", ago: 90 }],
  lost: [{ status: "declined", ago: 40 }],
};

/** The jobs whose quotes are out of the ordinary, the oldest quote first. */
const STORIES: Record<string, Story[]> = {
  "job-1042": [
    { status: "superseded", ago: 33, before: true },
    {
      status: "accepted",
      ago: 28,
      before: true,
      more: { acceptedVia: "portal", acceptedName: "Amira Haddad", acceptedPo: "BW-0071" },
    },
  ],
  "job-1044": [{ status: "sent", ago: 6 }],
  "job-1050": [],
  "job-1060": [{ status: "sent", ago: 41, more: { sentTo: "minh@nguyengreengrocers.example" } }],
  "job-1061": [
    { status: "declined", ago: 19, before: true, more: { declineReason: "Too dear with the lightbox in steel" } },
    { status: "sent", ago: 3 },
  ],
  "job-1062": [{ status: "sent", ago: 16, before: true }],
  "job-1071": [{ status: "draft", ago: 2 }],
  "job-1073": [{ status: "draft", ago: 9 }],
};

export interface SampleQuotes {
  job: SampleJob;
  /** What the job bills now. */
  lines: PaperLine[];
  plan: ReturnType<typeof planOf>;
  quotes: StoredQuote[];
}

/** The first line was cheaper, and the last one with a price wasn't there yet. */
function earlier([first, ...others]: PaperLine[]): PaperLine[] {
  const last = others.findLastIndex(({ total }) => total);
  const cheaper = first?.total ? [{ ...first, total: first.total - 1250 }] : [];
  return [...cheaper, ...others.filter((_line, index) => index !== last)];
}

/** Every sample job with its quotes. The invoices follow from them. */
export const quotedJobs = once((business): SampleQuotes[] => {
  const companies = new Map(sampleCompanies(business).map((company) => [company._id, company]));
  return sampleJobs(business).flatMap((job) => {
    const stories = STORIES[job.id] ?? USUAL[job.stage] ?? [];
    if (!stories.length || !Object.keys(job.lines).length) return [];
    const live = linesOf(business, job).filter((line) => line.parentId === job.id && isLiveLine(line));
    const lines = paperLines(live as StoredLine[]);
    const plan = planOf(job, companies.get(`company-${job.customer}`));
    return [{ job, lines, plan, quotes: quotesOf(business, job, stories, lines, plan) }];
  });
});

/** How many days ago the last of a job was heard, once it is paid. Its papers are from before that. */
export const overFor = ({ stage, quietFor = 0 }: SampleJob): number => (stage === "paid" ? quietFor : 0);

function quotesOf({ at }: Business, job: SampleJob, stories: Story[], lines: PaperLine[], plan: SampleQuotes["plan"]) {
  const quotes: StoredQuote[] = [];
  for (const { status, before, more, ...story } of stories) {
    const ago = story.ago + overFor(job);
    const taken = quotes.map(({ reference }) => reference);
    quotes.push({
      _id: `${job.id.replace("job", "quote")}-${quotes.length + 1}`,
      projectId: job.id,
      reference: quoteReference(job, taken),
      status,
      ...priced(before ? earlier(lines) : lines, GST),
      sentAt: at(-ago, "11:25"),
      validUntil: at(DAYS_VALID - ago, "17:00"),
      depositPercent: plan.depositPercent,
      termsLabel: plan.terms,
      ...(status === "accepted" && { acceptedAt: at(1 - ago, "09:10") }),
      ...more,
    });
  }
  return quotes;
}

export const sampleQuotes = (business: Business): StoredQuote[] => quotedJobs(business).flatMap(({ quotes }) => quotes);
