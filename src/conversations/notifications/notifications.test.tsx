import { screen } from "expo-router/testing-library";
import { alertTitles, open, settle, tap } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { told as stored } from "../../../sample-server/areas/notifications/tables";
import { isUrgent, openedReport, unreadIn } from "./notification-words";

const business = sampleBusiness();

const UNREAD_PROOF = /^Amira Haddad: approved the proof.*Unread$/;

test("one that is tapped opens what it is about and is read from then on, though the mark's answer got lost", async () => {
  await business.signIn("office");
  const app = await open("/notifications");
  business.faults.set({ fail: "drop after saving", paths: ["notifications:markFeed"] });
  await tap(UNREAD_PROOF);
  expect(app.getPathname()).toBe("/jobs/job-1042");
  await settle(2000);
  expect(business.calls("notifications:markFeed")).toEqual([{ ids: ["office-told-2"] }]);
  expect(alertTitles()).toEqual([]);
});

test("all are marked as read at once; what could not be read isn't told as nothing", async () => {
  await business.signIn("office");
  await open("/notifications");
  expect(screen.getAllByLabelText(/^Urgent · Zovri: The install is tomorrow/).length).toBeGreaterThan(0);
  await tap("Mark all read");
  expect(screen.queryByLabelText(/, Unread$/)).toBeNull();
  expect(screen.queryByLabelText("Mark all read")).toBeNull();
  business.faults.set({ fail: 503, paths: ["notifications:feed"] });
  await tap("Mentions");
  await settle(5000);
  expect(screen.getByText("Couldn't load this")).toBeVisible();
  business.faults.set();
  await tap("Unread");
  expect(screen.getByText("You're all caught up")).toBeVisible();
  expect(alertTitles()).toEqual([]);
});

test("one that came in after the list isn't marked with all others", async () => {
  await business.signIn("office");
  await open("/notifications");
  business.colleague(({ get, add }) => {
    const { _id: _known, ...late } = get(stored, "office-told-2");
    add(stored, { ...late, summary: "cancelled the install", at: Date.now() });
  });
  await tap("Mark all read");
  expect(screen.getAllByLabelText(/, Unread$/)).toHaveLength(1);
  expect(screen.getByLabelText(/cancelled the install.*Unread$/)).toBeVisible();
  await tap("Mark all read");
  expect(screen.queryByLabelText(/, Unread$/)).toBeNull();
});

const told = { _id: "one", who: "", summary: "", at: 0, read: false, type: "job", href: "" };

test.each([
  [{ urgency: "urgent", kind: "job.late" }, true],
  [{ urgency: "normal", kind: "job.late" }, false],
  [{ kind: "job.install_not_ready" }, true],
  [{ kind: "job.added" }, false],
  [{}, false],
])("%j is urgent: %s", (about, urgent) => {
  expect(isUrgent({ ...told, ...about })).toBe(urgent);
});

test("reports name a kind where there is none, and count what is there", () => {
  expect(openedReport({ ...told, type: "mention" }).kind).toBe("chat.mention");
  expect(openedReport(told).kind).toBe("chat.message");
  expect([unreadIn({ items: [], unreadByType: { a: 2, b: 3 } }), unreadIn({ items: [] }), unreadIn(null)]).toEqual([
    5, 0, 0,
  ]);
});
