// `npm run bench`: how fast and how light the app is, in one run. It measures and judges nothing.
import { jobLinesSpeed } from "./bench/job-lines";
import { jobPageSpeed } from "./bench/job-page";
import { jobsListSpeed } from "./bench/jobs-list";
import { listSearchSpeed } from "./bench/list-search";
import { startedModules } from "./bench/started-modules";

for (const measure of [listSearchSpeed, startedModules, jobsListSpeed, jobPageSpeed, jobLinesSpeed]) {
  for (const line of await measure()) console.log(line);
  console.log();
}
