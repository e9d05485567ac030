import { linesOf, type ReplySpan, spansOf } from "./reply-markup";

/** Spans in short: bold between stars, records with the id or address that they open. */
const short = (span: ReplySpan) => {
  if (span.type === "text") return span.bold ? `*${span.text}*` : span.text;
  const { href } = span;
  return [span.label, href && (typeof href === "string" ? href : Object.values(href.params ?? {})[0])];
};

test("lines know what they are, and gaps stand only between them", () => {
  const text = "\n## Plan\r\n\n\n- one\n  2) two  \n---\n* * *\n#tag\n####### deep\n\n";
  expect(linesOf(text).map(({ kind, marker = "", spans }) => [kind + marker, ...spans.map(short)])).toEqual([
    ["heading", "Plan"],
    ["gap"],
    ["bullet•", "one"],
    ["number2.", "two"],
    ["bullet•", "* *"],
    ["text", "#tag"],
    ["text", "####### deep"],
  ]);
});

test.each<[string, unknown[]]>([
  ["See [[project:job-1|Shop]] now", ["See ", ["Shop", "job-1"], " now"]],
  ["[[thread:t1#m2|Mail]] [[task:t|To-do]] [[x|Plain]]", [["Mail", "t1"], " ", ["To-do", null], " ", ["Plain", null]]],
  ["[[quote:t1#m2|as blue as before]]", ["“as blue as before”"]],
  ["[[sign_spot:s1|Door]]", ["[[sign_spot:s1|Door]]"]],
  ["**[[project:j|Shop]]** and __loud__ `a*b`", ["*[[project:j|Shop]]*", " and ", "*loud*", " ", "a*b"]],
  [
    "by @date:2026-03-12[Thursday], not @date:2026-02-30",
    ["by ", "*Thursday*", ", not ", expect.stringMatching(/^\*Mon.*2/)],
  ],
  ["[job](/app/jobs/j1), [site](https://elsewhere.example)", [["job", "j1"], ", ", "site"]],
  ["*very good* or *not", ["very good* or not"]],
])("%s", (text, spans) => {
  expect(spansOf(text).map(short)).toEqual(spans);
});
