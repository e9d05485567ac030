// `npm run bench`: how fast and how light the app is, in one run. It measures, with the aims beside it, and judges nothing.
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
import { startSpeed } from "./bench/start";
import { startedModules } from "./bench/started-modules";
import { todoTypingSpeed } from "./bench/todo-typing";

const MEASURES = [
  ...[listSearchSpeed, todoTypingSpeed, startedModules, startSpeed, homeSpeed, jobsListSpeed],
  ...[jobPageSpeed, jobTabsSpeed, jobLinesSpeed, jobMoneySpeed, mailSpeed, calendarSpeed, productsSpeed],
  ...[filePagesSpeed, printQueueSpeed, conversationSpeed, feedSpeed],
];

for (const measure of MEASURES) {
  for (const line of await measure()) console.log(line);
  console.log();
}
