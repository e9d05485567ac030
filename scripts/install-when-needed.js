// Runs before `npm start` and `npm test`, on plain Node.js: brings the packages in line with package-lock.json.
const { execSync } = require("node:child_process");
const { existsSync, readFileSync } = require("node:fs");

const [major, minor] = process.versions.node.split(".").map(Number);
if (major < 20 || (major === 20 && minor < 19)) {
  console.error(`Zovri needs Node.js 20.19 or newer; this is ${process.version}.`);
  process.exit(1);
}

const [, ...packages] = Object.entries(JSON.parse(readFileSync("package-lock.json", "utf8")).packages);
const isInstalled = ([place, { version, optional }]) => {
  const about = `${place}/package.json`;
  // Optional ones are for other machines as a rule.
  return existsSync(about) ? JSON.parse(readFileSync(about, "utf8")).version === version : optional;
};

// npm writes its own list at the end, so without it an installation was broken off.
if (!existsSync("node_modules/.package-lock.json") || !packages.every(isInstalled)) {
  console.log("Installing packages, once…");
  execSync("npm ci --prefer-offline --no-audit --no-fund --loglevel=error", { stdio: "inherit" });
}
