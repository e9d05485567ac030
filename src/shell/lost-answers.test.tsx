import type { CallPath } from "@/server-calls/all-calls";
import { alertTitles, open, settle, tap, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import type { StaffKey } from "../../sample-server/areas/orgs/staff";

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
  async (path, address, taps, as = "owner") => {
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
