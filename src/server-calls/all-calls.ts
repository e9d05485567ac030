import { artworkFilesCalls } from "./artwork-files";
import { assistantFilesCalls } from "./assistant-files";
import type { CallKind } from "./call";
import { callsCalls } from "./calls";
import { chatsCalls } from "./chats";
import { commentsCalls } from "./comments";
import { entitiesCalls } from "./entities";
import { feedCalls } from "./feed";
import { filesCalls } from "./files";
import { geoCalls } from "./geo";
import { inboxCalls } from "./inbox";
import { jobDatesCalls } from "./job-dates";
import { jobPeopleCalls } from "./job-people";
import { jobSuggestionsCalls } from "./job-suggestions";
import { jobsCalls } from "./jobs";
import { lineInstallsCalls } from "./line-installs";
import { liveCalls } from "./live";
import { locationCalls } from "./location";
import { meCalls } from "./me";
import { orgsCalls } from "./orgs";
import { portalCalls } from "./portal";
import { pricingCalls } from "./pricing";
import { printJobsCalls } from "./print-jobs";
import { sameNamesCalls } from "./same-names";
import { undoCalls } from "./undo";
import { venueSiteCalls } from "./venue-site";

/** Every area of the server. Files of the app import this one for its types alone. */
export const callAreas = {
  artworkFiles: artworkFilesCalls,
  assistantFiles: assistantFilesCalls,
  calls: callsCalls,
  chats: chatsCalls,
  comments: commentsCalls,
  entities: entitiesCalls,
  feed: feedCalls,
  files: filesCalls,
  geo: geoCalls,
  inbox: inboxCalls,
  jobDates: jobDatesCalls,
  jobPeople: jobPeopleCalls,
  jobSuggestions: jobSuggestionsCalls,
  jobs: jobsCalls,
  lineInstalls: lineInstallsCalls,
  live: liveCalls,
  location: locationCalls,
  me: meCalls,
  orgs: orgsCalls,
  portal: portalCalls,
  pricing: pricingCalls,
  printJobs: printJobsCalls,
  sameNames: sameNamesCalls,
  undo: undoCalls,
  venueSite: venueSiteCalls,
};

type AreaCalls = (typeof callAreas)[keyof typeof callAreas];
type Merged<Area> = (Area extends unknown ? (area: Area) => void : never) extends (merged: infer All) => void
  ? All
  : never;

/** Every call by its path. */
export type ServerCalls = Merged<AreaCalls>;

type PathOf<Kind extends CallKind> = {
  [Path in keyof ServerCalls]: ServerCalls[Path] extends { kind: Kind } ? Path : never;
}[keyof ServerCalls] &
  string;

export type QueryPath = PathOf<"query">;
export type MutationPath = PathOf<"mutation">;
export type CallPath = QueryPath | MutationPath;

export type KindOf<Path extends CallPath> = Path extends QueryPath ? "query" : "mutation";

type TypesOf<Path extends CallPath> = NonNullable<ServerCalls[Path]["types"]>;
export type ArgsOf<Path extends CallPath> = TypesOf<Path>["args"];
export type AnswerOf<Path extends CallPath> = TypesOf<Path>["answer"];

/** The arguments in a call's parameter list: they may be left out when every one of them may. */
export type GivenArgs<Path extends CallPath, None = never> =
  Record<never, never> extends ArgsOf<Path> ? [args?: ArgsOf<Path> | None] : [args: ArgsOf<Path> | None];
