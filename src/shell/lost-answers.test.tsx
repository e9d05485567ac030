import type { CallPath } from "@/server-calls/all-calls";
import { alertTitles, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { storedFiles } from "../../sample-server/areas/artwork-files/tables";
import { entities, links } from "../../sample-server/areas/entities/tables";
import { points } from "../../sample-server/areas/location/tables";
import type { StaffKey } from "../../sample-server/areas/orgs/staff";
import { steps } from "../../sample-server/areas/routes/tables";
import type { Writer } from "../../sample-server/engine/store";

const business = sampleBusiness();

type Taps = (string | RegExp)[];

test.each<[path: CallPath, address: string, taps: Taps, as?: StaffKey]>([
  ["documents:setCards", "/quotes-settings", [/^We take AMEX/]],
  ["documents:setTax", "/quotes-settings", [/^Registered for GST/, /^No, /]],
  ["documents:setJobSheet", "/quotes-settings", [/^Print codes on the job sheet/]],
  ["numbers:setNumbering", "/quotes-settings", [/^Invoices, After the job/, /^Their own count/]],
  ["paper:use", "/quotes-settings", [/^Packing list/, "Zovri's design"]],
  ["billing:setUsageDisplay", "/plan", ["Credits"]],
  ["xero:saveSettings", "/xero-settings", [/^Invoices are made/, /^In Xero/]],
  ["xero:disconnect", "/xero-settings", ["Disconnect Xero"]],
  ["orgs:setTeamEmail", "/team-email", ["Turn it off"]],
  ["scripts:switch", "/scripts/script-1", ["Switch off"]],
  ["scripts:reset", "/scripts/script-2", ["Put back as Zovri wrote it"]],
  ["gettingStarted:mark", "/getting-started", ["Hide this list"]],
  ["chats:pin", "/chats/chat-awning", ["More for this chat", /^Unpin|^Take/], "office"],
  ["chats:archive", "/chats/chat-awning", ["More for this chat", "Archive chat"], "office"],
  ["documentLinks:turnOff", "/jobs/job-1061?tab=money", [/^Q1061-2/, "Turn off link"]],
  ["lines:number", "/jobs/job-1042?tab=items", ["Actions", /^Number every line again/]],
  ["routes:keepSteps", "/jobs/line?id=line-1042-13&tab=steps", ["Leave it"]],
  ["venueSite:setJobVehicle", "/jobs/job-1043?tab=install", ["Site", /^Vehicle: Tail-lift truck/, /^White van/]],
])(
  "what %s has saved isn't called unsaved when only the answer got lost",
  // Jest gives its `done` to a last argument that has a default.
  async (path, address, taps, ...[as = "owner"]) => {
    await business.signIn(as);
    await open(address);
    await settle(1000);
    business.faults.set({ fail: "drop after saving", paths: [path] });
    user.answers = [
      "Disconnect",
      "Turn it off",
      "Hide",
      "Archive",
      "Make them in Xero",
      "Put it back",
      "Turn it off",
      "Number again",
    ];
    for (const label of taps) await tap(label);
    await settle(1000);
    expect(business.calls(path).length).toBeGreaterThan(0);
    expect(alertTitles().filter((title) => /save/.test(title))).toEqual([]);
  },
);

/** While a write is on its way and gets lost, somebody else does something that looks like it. */
function losesWhile(path: CallPath, deed: (records: Writer) => unknown) {
  const { faults } = business;
  const around = faults.around.bind(faults);
  faults.set({ fail: "drop before saving", paths: [path] });
  faults.around = (asked, ...rest) => {
    if (asked === path) business.colleague(deed);
    return around(asked, ...rest);
  };
}

const changedAt = Date.now();
const NOT_SAVED = "That didn't save";
const NOBODY_KNOWS = "That may not have saved";

interface Deed {
  path: CallPath;
  what: string;
  address: string;
  as?: StaffKey;
  taps: () => Promise<void>;
  deed: (records: Writer) => unknown;
  told: string;
}

test.each<Deed>([
  {
    path: "jobs:start",
    what: "starts a job of the same name for another customer",
    address: "/jobs/new?customerId=company-brightwater&customerName=Brightwater%20Cafe",
    async taps() {
      await type("Job name", "Menu boards");
      await tap("Start job");
    },
    deed: ({ add }) =>
      add(entities, { kind: "project", name: "Menu boards", stage: "quoting", parentId: "company-ellery", changedAt }),
    told: NOT_SAVED,
  },
  {
    path: "jobs:duplicate",
    what: "starts a job of its name for another customer",
    address: "/jobs/job-1042",
    async taps() {
      await tap(/^Actions for this job/);
      await tap("Copy this job");
      await tap("Keep the same dates");
    },
    deed: ({ add, get }) =>
      add(entities, { kind: "project", name: get(entities, "job-1042").name, parentId: "company-ellery", changedAt }),
    told: NOT_SAVED,
  },
  {
    path: "products:addToJob",
    what: "adds one where ten are wanted",
    address: "/jobs/product?jobId=job-1042",
    async taps() {
      await type("Search products", "A-frame");
      await settle();
      await tap(/^A-frame/);
      await type("Line name on the job", "Footpath boards");
      await type("How many", "10");
      await tap("Add to job");
    },
    deed: ({ add }) =>
      add(entities, {
        kind: "item",
        name: "Footpath boards",
        parentId: "job-1042",
        attributes: { quantity: 1 },
        changedAt,
      }),
    told: NOT_SAVED,
  },
  {
    path: "entities:create",
    what: "adds somebody of the same name to another company",
    address: "/contacts/new?kind=person&companyId=company-brightwater&companyName=Brightwater%20Cafe",
    async taps() {
      await type("Name", "Anna Lee");
      await tap("Add");
    },
    deed({ add }) {
      const { _id: fromId } = add(entities, { kind: "person", name: "Anna Lee", changedAt });
      add(links, { kind: "works_at", fromId, toId: "company-ellery" });
    },
    told: NOT_SAVED,
  },
  {
    path: "lines:duplicate",
    what: "adds a line whose name begins alike",
    address: "/jobs/line?id=line-1042-3",
    taps: () => tap(/^Duplicate line/),
    deed: ({ add, get }) =>
      add(entities, {
        kind: "item",
        name: `${get(entities, "line-1042-3").name} for the back fence`,
        parentId: "job-1042",
        changedAt,
      }),
    told: NOT_SAVED,
  },
  {
    path: "artwork:useMatching",
    what: "sends a file for one of the lines, as the customer does",
    address: "/jobs/job-1049?tab=items",
    taps: () => tap("Put 2 matching on their lines"),
    deed: ({ add }) =>
      add(storedFiles, {
        name: "new logo.pdf",
        entityId: "job-1049",
        itemId: "line-1049-3",
        role: "source_artwork",
      }),
    told: NOBODY_KNOWS,
  },
  {
    path: "printJobs:sendAllToCustomer",
    what: "adds a line that still lacks its artwork",
    address: "/jobs/job-1051?tab=customer",
    taps: () => tap("Send to customer"),
    deed: ({ add }) => add(entities, { kind: "item", name: "Door vinyl", parentId: "job-1051", changedAt }),
    told: NOT_SAVED,
  },
  {
    path: "jobs:moveLines",
    what: "ticks a step in the workshop",
    address: "/jobs/job-1042",
    async taps() {
      await tap("Stage: In progress, change");
      await tap("To invoice");
      await tap("All done");
    },
    deed({ list, patch }) {
      const open = list(steps, { itemId: "line-1042-9" }).filter(({ doneAt }) => !doneAt);
      for (const { _id } of open) patch(steps, _id, { doneAt: changedAt });
    },
    told: NOBODY_KNOWS,
  },
  {
    path: "routes:progress",
    what: "cancels the line",
    address: "/print-queue",
    as: "printer",
    async taps() {
      await tap(/^4 of 8 done/);
      await tap("All 8 done");
    },
    deed: ({ patch }) => patch(entities, "line-1049-2", { stage: "cancelled" }),
    told: NOBODY_KNOWS,
  },
  {
    path: "lines:number",
    what: "changes one ID by hand",
    address: "/jobs/job-1042?tab=items",
    async taps() {
      await tap("Actions");
      await tap(/^Number every line again/);
    },
    deed({ get, patch }) {
      const { attributes } = get(entities, "line-1042-3");
      patch(entities, "line-1042-3", { attributes: { ...attributes, item_code: "77" } });
    },
    told: NOBODY_KNOWS,
  },
  {
    path: "location:forget",
    what: "lets the oldest place go, as the server does",
    address: "/location",
    as: "installer",
    taps: () => tap("Forget where I've been"),
    deed({ list, remove }) {
      const [oldest] = list(points, { staffId: "installer" }).sort((a, b) => a.at - b.at);
      if (oldest) remove(points, oldest._id);
    },
    told: NOT_SAVED,
  },
])(
  "what got lost at $path isn't called saved because somebody $what",
  async ({ path, address, as = "owner", ...lost }) => {
    await business.signIn(as);
    await open(address);
    await settle(1000);
    losesWhile(path, lost.deed);
    user.answers = ["Put the proof up for approval", "Number again", "Forget", "Undo"];
    await lost.taps();
    await settle(5000);
    expect(business.calls(path)).toHaveLength(1);
    expect(alertTitles().at(-1)).toBe(lost.told);
    expect(business.calls("artworkFiles:remove")).toEqual([]);
  },
);
