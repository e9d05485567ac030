/*
 * Walks one job through four people's phones: the office starts it from what came in by mail, the
 * owner sells it and approves the proof, a printer makes it, an installer puts it up, and the
 * owner invoices it and records the payment. The path that startsJob returns is handed to the
 * owner's steps, which open the same job on other tabs; the printer and the installer find the
 * work through their own lists. The order can't be changed, as each step looks for something that
 * an earlier one left behind. Most taps stand next to the sign that shows they worked, such as a
 * button's new label or its absence.
 */
import { format } from "date-fns/format";
import { makesJobOf } from "./jobs";
import { journeys } from "./journeys";
import type { Person } from "./person";

const JOB = "Food truck wrap and price lists";
const SIGN = "A-frame — 600 × 900 mm";

/**
 * The name is matched at its start alone, because the button's label may go on after it.
 */
const onJob = ({ phone, taps }: Person) => taps(phone.getByRole("button", { name: new RegExp(`^${JOB}`) }).first());
const onSign = ({ phone, taps }: Person) =>
  taps(phone.getByRole("button", { name: /A-frame/ }).first(), phone.getByRole("tab", { name: "Artwork" }));

/** What came in by mail becomes a job with one more thing to make, its artwork, a day and a place. */
async function startsJob(office: Person): Promise<string> {
  const { phone, exactly, picks, saves, sees, taps, until } = office;
  await makesJobOf(JOB, office);
  // This counts on makesJobOf having left the phone on the job's own page. The pathname has no
  // query, so each later step can put its own "?tab=" behind it.
  const address = new URL(phone.url()).pathname;

  await taps("Items", exactly("Add"), "From a product", "A-frame");
  // The line goes on the job by the name that stands there.
  await sees(phone.locator(`input[value="${SIGN}"]`));
  // The goal asks for a dollar sign in the line's label, so a line without a price doesn't count
  // as added.
  await until(phone.getByRole("button", { name: /A-frame.*\$/ }), () => taps("Add to job"));
  await onSign(office);
  const add = phone.getByRole("button", { name: "Add artwork" });
  await picks(["Price list.pdf"], add, "Print file", "Choose files");
  await until("Price list.pdf, Print file", async () => {});

  // onSign has left the phone on the line's page, so the job is opened again by its path.
  await phone.goto(`${address}?tab=install`);
  await taps("Add the install day");
  // No day is picked, so the form has to suggest today: the changes below expect the install on
  // the date of the run.
  await until("Add another install day", () => taps("Add day"));
  await taps("Site", "Install address, add");
  const place = { "Where the install happens, if not the job site": "4 Wharf Road, Pyrmont NSW 2009" };
  await saves(place, "Install address, 4 Wharf Road", "Save");
  return address;
}

async function sellsIt({ phone, exactly, saves, taps, until }: Person, job: string): Promise<void> {
  // One row is looked for in different states: "Waiting to hear" gives the pattern "^Q1083,
  // .*Waiting to hear". The text goes into the pattern unescaped, which lets the call further down
  // use ".*" in it.
  const quote = (becomes: string) => phone.getByRole("button", { name: new RegExp(`^Q1083, .*${becomes}`) });
  await phone.goto(`${job}?tab=money`);
  await until(quote("Waiting to hear"), async () => {
    // The look beforehand lets this action run more than once: a quote that already waits for an
    // answer isn't sent again.
    if (!(await quote("Waiting to hear").isVisible())) await taps("Send quote", "Just mark it as sent");
  });
  await taps(quote("Waiting to hear"), "Mark accepted");
  await saves({ "Who said yes (optional)": "Jeanne" }, quote("Accepted .* by Jeanne"), exactly("Mark accepted"));
}

async function hearsOfProof(owner: Person, job: string): Promise<void> {
  const { phone, taps, until, words } = owner;
  await phone.goto(`${job}?tab=items`);
  await onSign(owner);
  await until(words(/^Approved$/), () => taps("Customer approved", "Yes, the customer approved it"));
}

async function makesIt({ phone, exactly, scrollsTo, taps, until, without }: Person): Promise<void> {
  await phone.goto("/print-queue");
  // The label has to name the job's number and the Flatbed as well, so an A-frame of another job
  // in the queue isn't mistaken for this one.
  const onFlatbed = phone.getByRole("button", { name: /^A-frame — .* JP1083 .* Flatbed,/ });
  await until(without(onFlatbed), () => taps(`Mark ${SIGN} done`));
  await scrollsTo("Recently printed");
  await taps("Recently printed");
  await until("That's what I used", () => taps(exactly("What was used").first()));
  // The question is both what is tapped and what has to be gone afterwards.
  await until(without("That's what I used"), () => taps("That's what I used"));
}

async function putsItUp(installer: Person): Promise<void> {
  const { exactly, phone, picks, sees, until } = installer;
  await phone.goto("/installs");
  await sees("Directions to 4 Wharf Road");
  await onJob(installer);
  await picks(["up.png"], "Install", "Photos", exactly("Add"), "Choose photos", "Finished install");
  await until("Photos, 1", async () => {});
}

async function isPaid({ exactly, phone, taps, until, words }: Person, job: string): Promise<void> {
  await phone.goto(`${job}?tab=money`);
  await until("Record a payment", () => taps("Issue invoice", "Issue invoice"));
  // No amount is typed, so the one that the form suggests has to come to $1,680.25.
  await until(words(/Paid \$1,680\.25/), async () => {
    // A form that is already open isn't opened anew. The match has to be exact, since "Record a
    // payment" holds the word too.
    if (!(await exactly("Record").isVisible())) await taps("Record a payment");
    await taps(exactly("Record"));
  });
}

/** The longest walk of all. By its name this file is the first to start. */
journeys("one job, from mail to money", {
  "the office takes it in, the owner sells it, a printer makes it, an installer puts it up, and it is paid": {
    as: "office",
    beside: ["owner", "printer", "installer"],
    // The person under "as" comes first, then those under "beside" in their order there.
    async go(office, owner, printer, installer) {
      const job = await startsJob(office);
      await sellsIt(owner, job);
      await hearsOfProof(owner, job);
      await makesIt(printer);
      await putsItUp(installer);
      // The office hasn't gone anywhere since startsJob, so the installer's photo has to turn up
      // on the page that was left open.
      await office.taps("Photos, 1");
      await isPaid(owner, job);
    },
    // The entries stand in alphabetical order, not in that of the steps. Being a function, it
    // reads the date when it is called and not when the file loads.
    changes: () => [
      `Added ${SIGN}`,
      `Added Install on ${format(new Date(), "EEE d MMM")}`,
      "Added Price list.pdf",
      "Added up.png",
      "Approved Price list.pdf",
      "Changed install address to 4 Wharf Road, Pyrmont NSW 2009",
      "Counted 1 done at Printer - Flatbed",
      "Issued JI1083",
      "Marked Q1083 as accepted",
      "Recorded a payment for JI1083",
      "Said what was used",
      "Sent quote Q1083",
      `Started ${JOB} from what they sent`,
      "Worked out a price for Magnetic price list",
    ],
  },
});
