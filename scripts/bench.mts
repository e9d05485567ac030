// `npm run bench`: how fast and how light the app is, in one run. It measures and judges nothing.
import { listSearch } from "./bench/list-search";
import { startedModules } from "./bench/started-modules";

for (const measure of [listSearch, startedModules]) {
  for (const line of await measure()) console.log(line);
  console.log();
}
