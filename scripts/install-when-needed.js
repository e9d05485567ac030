// Runs before `npm start` and `npm test`, on plain Node.js: brings the packages in line with package-lock.json.
const { execSync } = require("node:child_process");
const { readFileSync, writeFileSync } = require("node:fs");

const [major, minor] = process.versions.node.split(".").map(Number);
if (major < 20 || (major === 20 && minor < 19)) {
  console.error(`Zovri needs Node.js 20.19 or newer; this is ${process.version}.`);
  process.exit(1);
}

const installed = "node_modules/.zovri-installed";
const wanted = readFileSync("package-lock.json", "utf8");
const read = () => {
  try {
    return readFileSync(installed, "utf8");
  } catch {
    return "";
  }
};

if (read() !== wanted) {
  console.log("Installing packages, once…");
  execSync("npm ci --no-audit --no-fund --loglevel=error", { stdio: "inherit" });
  writeFileSync(installed, wanted);
}
