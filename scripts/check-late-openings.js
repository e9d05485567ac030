// An answer that comes late finds the user elsewhere, where a screen mustn't open over what they do: behind an `await`,
// screens are opened through `useLeadOn`, or as the `next` of `useFormScreen`.
const { execSync } = require("node:child_process");
const { existsSync, readFileSync } = require("node:fs");
const babel = require("@babel/core");

const files = execSync("git ls-files --cached --others --exclude-standard src", { encoding: "utf8" })
  .split("\n")
  // The frame has no screen that it could lead on from.
  .filter((file) => /\.tsx?$/.test(file) && existsSync(file) && !/\.test\.|^src\/(testing|app-frame)\//.test(file));

/** `openScreen`, and what the modules around it open: "open-job", "open-line", "open-thread". */
const OPENERS = /\/open-(?!website)[\w-]+$/;
/** Whoever has just answered one is still there, and `inFront` waits for them. */
const QUESTIONS = /^(ask|choose|confirm|inFront|pick|may[A-Z]\w*|pick[A-Z]\w*)$/;

const nameOf = ({ callee }) => callee?.name ?? callee?.property?.name ?? "";

function lateOpenings(file) {
  const code = readFileSync(file, "utf8");
  if (!/\/open-[\w-]+"/.test(code) || !/\bawait\b|\.then\(/.test(code)) return [];
  const found = [];
  const look = {
    CallExpression(path) {
      const name = nameOf(path.node);
      const source = path.scope.getBinding(name)?.path.parent.source?.value ?? "";
      if (!/^open[A-Z]/.test(name) || !OPENERS.test(source)) return;
      const work = path.getFunctionParent();
      let late = nameOf(work?.parent ?? {}) === "then";
      work?.traverse({
        Function: (inner) => inner.skip(),
        AwaitExpression({ node }) {
          // The last one before it counts.
          if (node.end < path.node.start) late = !QUESTIONS.test(nameOf(node.argument));
        },
      });
      if (late) found.push(`${file}:${path.node.loc.start.line} ${name}`);
    },
  };
  const syntax = { filename: file, babelrc: false, configFile: false, parserOpts: { plugins: ["typescript", "jsx"] } };
  babel.traverse(babel.parseSync(code, syntax), look);
  return found;
}

const late = files.flatMap(lateOpenings);
if (late.length) console.error(`Behind an answer, open screens through \`useLeadOn\`:\n${late.join("\n")}`);
process.exitCode = late.length ? 1 : 0;
