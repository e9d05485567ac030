// `npm run check`: seconds, before every commit.
const { execFileSync } = require("node:child_process");
const { dirname } = require("node:path");
const { checks, finish, jest, routeTypes } = require("./steps");

const git = (...args) => execFileSync("git", args, { encoding: "utf8" }).split("\n").filter(Boolean);

/** Whatever has a part in which addresses there are, what they are called, and what is asked there. */
const SHARED_BY_SCREENS = /^src\/(routes|server-calls)\/|^src\/(shell\/|app-frame\/menu-)screens\.ts$/;

/** The folder that a file is in, and those around it: "src/job-page/dates" and "src/job-page". */
const foldersOf = (file) => {
  const [house, ...floors] = dirname(file).split("/");
  return floors.map((_, depth) => [house, ...floors.slice(0, depth + 1)].join("/"));
};

/** The tests beside what isn't committed, and in the folders above it. Whatever else rests on it is for `npm test`. */
function testsOfChange() {
  const files = [...git("diff", "HEAD", "--name-only"), ...git("ls-files", "--others", "--exclude-standard")];
  const folders = new Set(files.filter((file) => /\.tsx?$/.test(file)).flatMap(foldersOf));
  const tests = [...folders].map((folder) => `/${folder.replace(/[()[\]]/g, "\\$&")}/[^/]+$`);
  return files.some((file) => SHARED_BY_SCREENS.test(file)) ? [...tests, "every-screen"] : tests;
}

(async () => {
  const addresses = await routeTypes();
  const patterns = testsOfChange();
  const tests = patterns.length
    ? [jest("tests beside what changed", ...patterns, "--passWithNoTests", "--maxWorkers=50%")]
    : [];
  finish([addresses, ...(await Promise.all([...checks(), ...tests]))]);
})();
