// `npm run bench`: how fast and how light the app is; `npm run bench -- start home` only that much. It measures, with the
// aims beside it, and judges nothing.
import { calendarSpeed } from "./bench/calendar";
import { conversationSpeed } from "./bench/conversation";
import { feedSpeed } from "./bench/feed";
import { filePagesSpeed } from "./bench/file-pages";
import { homeSpeed } from "./bench/home";
import { jobLinesSpeed } from "./bench/job-lines";
import { jobMoneySpeed } from "./bench/job-money";
import { jobPageSpeed } from "./bench/job-page";
import { jobTabsSpeed } from "./bench/job-tabs";
import { jobsListSpeed } from "./bench/jobs-list";
import { listSearchSpeed } from "./bench/list-search";
import { mailSpeed } from "./bench/mail";
import { printQueueSpeed } from "./bench/print-queue";
import { productsSpeed } from "./bench/products";
import { slowLineSpeed } from "./bench/slow-line";
import { startSpeed } from "./bench/start";
import { startedModules } from "./bench/started-modules";
import { todoTypingSpeed } from "./bench/todo-typing";

/**
 * The keys are the names taken on the command line, and their order is the order of the runs:
 * asked for home and start, it still runs start first.
 */
const MEASURES: Record<string, () => string[] | Promise<string[]>> = {
  search: listSearchSpeed,
  todo: todoTypingSpeed,
  modules: startedModules,
  start: startSpeed,
  home: homeSpeed,
  jobs: jobsListSpeed,
  job: jobPageSpeed,
  tabs: jobTabsSpeed,
  lines: jobLinesSpeed,
  money: jobMoneySpeed,
  mail: mailSpeed,
  calendar: calendarSpeed,
  products: productsSpeed,
  pages: filePagesSpeed,
  printing: printQueueSpeed,
  conversation: conversationSpeed,
  feed: feedSpeed,
  "slow-line": slowLineSpeed,
};

const asked = process.argv.slice(2);
/**
 * hasOwn passes over what an object inherits, so toString is unknown too. One wrong name stops the
 * command before anything is measured.
 */
const unknown = asked.filter((name) => !Object.hasOwn(MEASURES, name));
if (unknown.length) {
  console.error(`There is no ${unknown.join(", ")}. There are: ${Object.keys(MEASURES).join(", ")}.`);
  process.exit(1);
}

// Each measure ends before the next begins, or they would take processor time from each other.
// Without names all of them run, and a name given twice runs once. The lines of a measure show
// when it has finished, and one that fails ends the whole run.
for (const [name, measure] of Object.entries(MEASURES)) {
  if (asked.length && !asked.includes(name)) continue;
  const started = Date.now();
  for (const line of await measure()) console.log(line);
  console.log(`  (${name}, ${((Date.now() - started) / 1000).toFixed(0)} s)\n`);
}
