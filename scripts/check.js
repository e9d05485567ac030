// `npm run check`: seconds, before every commit.
const { execFileSync } = require("node:child_process");
const { dirname } = require("node:path");
const { checks, finish, jest, routeTypes } = require("./steps");

const git = (...args) => execFileSync("git", args, { encoding: "utf8" }).split("\n").filter(Boolean);

/** The folders in which something isn't committed. Whatever else rests on it is for `npm test`. */
function changedFolders() {
  const files = [...git("diff", "HEAD", "--name-only"), ...git("ls-files", "--others", "--exclude-standard")];
  const folders = new Set(files.filter((file) => /\.tsx?$/.test(file)).map(dirname));
  return [...folders].map((folder) => `/${folder.replace(/[()[\]]/g, "\\$&")}/[^/]+$`);
}

(async () => {
  const addresses = await routeTypes();
  const folders = changedFolders();
  const tests = folders.length
    ? [jest("tests beside what changed", ...folders, "--passWithNoTests", "--maxWorkers=50%")]
    : [];
  finish([addresses, ...(await Promise.all([...checks(), ...tests]))]);
})();
