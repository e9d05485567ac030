/*
 * Checks what is shown of a mail: its readable text and the name behind an address. The table
 * feeds `readable` fragments of messages to fix which source of text wins and where a quoted chain
 * is cut off. The rest guards the time spent on broken markup and the lookup through `byEmail` and
 * `nameFor`.
 */
import type { MailMessage } from "./mail";
import { byEmail, nameFor, readable } from "./mail-text";

// An empty page still yields line breaks, which keeps the preview from standing in for it. A
// quote's head at index 0 cuts nothing, or a message that begins with one would come out empty.
test.each<[string, Partial<MailMessage>, string]>([
  ["the plain text", { body: " Hi \n", bodyHtml: "<p>Ho</p>" }, "Hi"],
  [
    "the page's words when the text is blank",
    { body: " ", bodyHtml: "<style>p{}</style><p>Hi<br/>there</p>" },
    "Hi\nthere",
  ],
  ["what was encoded, once", { bodyHtml: "<b>5 &lt; 6 &amp;lt; 7&nbsp;&quot;</b>" }, "5 < 6 < 7 &quot;"],
  ["nothing of an empty page", { bodyHtml: "<p></p>", snippet: "Hi" }, ""],
  ["the preview when there is nothing else", { snippet: "Hi" }, "Hi"],
  ["no quoted message", { body: "Hi\nOn Monday Jack wrote:\n> Ho" }, "Hi"],
  ["no forwarded header", { body: "Hi\nFrom: Jack\nTo: Mei" }, "Hi"],
  [
    "no earlier chain as mail programs write it",
    { body: "Hi\r\n\r\nFrom: Jack <j@cafe.example>\r\nSent: Monday\r\nTo: Mei\r\n\r\nHo" },
    "Hi",
  ],
  [
    "nor where its head is one of a page",
    { bodyHtml: "<p>Hi</p><p><b>From:</b> Jack\r\nVale &lt;j@cafe.example&gt; <br>\r\n<b>Sent:</b> Monday</p>" },
    "Hi",
  ],
  [
    "a form of a web page",
    { body: "Enquiry\r\nFrom: Ann\r\nPhone: 1\r\nA sign" },
    "Enquiry\nFrom: Ann\nPhone: 1\nA sign",
  ],
  [
    "what was forwarded",
    { subject: "FW: Brief", body: "See\nFrom: Jack\nTo: Mei\nA sign" },
    "See\nFrom: Jack\nTo: Mei\nA sign",
  ],
  [
    "what was forwarded, but not in the answer to it",
    { subject: "Re: Fwd: Brief", body: "Yes\nFrom: Jack\nTo: Mei" },
    "Yes",
  ],
  ["a last line that only looks like one", { body: "Hi\nFrom: Jack" }, "Hi\nFrom: Jack"],
  [
    "a message that begins with one",
    { bodyHtml: "\nOn Monday Jack wrote:\nHo\nFrom: A\nB" },
    "On Monday Jack wrote:\nHo\nFrom: A\nB",
  ],
])("%s is read", (_what, message, text) => {
  expect(readable(message)).toBe(text);
});

test("a page of tags that never end is read at once", () => {
  const began = process.cpuUsage();
  // The three strings end inside a tag, inside the opening of a style and inside its content, so
  // each runs out of text at another point of the patterns.
  for (const tag of ["<", "<style", "<style>"]) readable({ bodyHtml: tag.repeat(100_000) });
  // Seconds by the wall clock would count those in which others had the processor.
  expect(process.cpuUsage(began).user).toBeLessThan(2_000_000);
});

test("people go by their names, whatever the case of their address", () => {
  const people = byEmail([
    { _id: "1", name: "Jack", email: "Jack@Cafe.example" },
    { _id: "2", name: "Nobody" },
  ]);
  expect(nameFor("JACK@cafe.example", people)).toBe("Jack");
  expect(nameFor({ email: "Mei@signs.example" }, people)).toBe("Mei@signs.example");
  // Only the address is looked up, so a sender's own name without one gives an empty text.
  expect(nameFor({ name: "Mei" }, people)).toBe("");
});
