/*
 * Serves the notification feed, its unread count and each person's settings. Feed, count and
 * marking as read share one rule of what has been told: reminders with a later time stay out until
 * that time comes. Settings are stored as one row under the staff member's id, holding just what
 * was chosen, and are laid over defaults when read.
 */
import type { NotificationSettings } from "../../../src/records/notifications";
import { jobCode } from "../../../src/records/status-words";
import type { notificationsCalls } from "../../../src/server-calls/notifications";
import type { Answers, Counts } from "../../engine/answers";
import type { Visit } from "../../engine/store";
import { codeParts } from "../entities/jobs";
import { entities } from "../entities/tables";
import { kindsHeardBy } from "./hearing-of-roles";
import { hearing, told } from "./tables";

const LEVELS = [
  { key: "all", label: "Everything", hint: "Whatever shows on your Notifications list" },
  { key: "important", label: "Important ones", hint: "Mentions, changes to your installs, and urgent things" },
  { key: "urgent", label: "Only urgent ones", hint: "A job past its date or an install that isn't ready" },
];

const EMAIL_CHOICES = [
  { key: "none", label: "Nothing", hint: "Only on the phone and the website" },
  { key: "urgent", label: "Urgent ones", hint: "A job past its date or an install that isn't ready" },
  { key: "all", label: "Everything", hint: "Each notification, as it happens" },
];

const KINDS = [
  { key: "job.late", label: "A job runs late", urgency: "urgent" },
  { key: "job.install_not_ready", label: "An install isn't ready", urgency: "urgent" },
  { key: "proof.approved", label: "A customer approves a proof" },
  { key: "proof.changes", label: "A customer asks for changes" },
  { key: "quote.accepted", label: "A customer accepts a quote" },
  { key: "quote.declined", label: "A customer turns a quote down" },
  { key: "install.moved", label: "An install moves" },
  { key: "job.added", label: "Somebody puts you on a job" },
  { key: "event.added", label: "Somebody puts you on an event" },
  { key: "todo.added", label: "Somebody gives you a to-do" },
  { key: "stock.changed", label: "The workshop uses other stock" },
  { key: "request.new", label: "A new request comes in" },
  { key: "chat.mention", label: "Somebody mentions you in a chat" },
];

/** Without the reminders that are still to come. */
const toldBy = ({ list, now }: Visit) => list(told).filter(({ at }) => at <= now);

/**
 * The feed's counts, the marking and the badge count go through here, so they agree on what is
 * unread.
 */
const unread = (visit: Visit) => toldBy(visit).filter(({ read }) => !read);

export const notificationsAnswers: Answers<typeof notificationsCalls> = {
  "notifications:feed": ({ limit, unreadOnly, types }, visit) => {
    // Counted before the filters below, so the numbers cover each unread type even when the feed
    // is asked for one type or a few items.
    const counts: Record<string, number> = {};
    for (const { type } of unread(visit)) counts[type] = (counts[type] ?? 0) + 1;
    // Both branches give a fresh array from filter, so reversing in place doesn't disturb the
    // stored order.
    const items = (unreadOnly ? unread(visit) : toldBy(visit))
      .filter(({ type }) => !types || types.includes(type))
      // The latest first, also of two in the same moment.
      .reverse()
      .sort((a, b) => b.at - a.at)
      .slice(0, limit)
      .map(({ staffId: _staffId, ...notification }) => {
        // A notification without a job looks up an empty id; where no job is found, code and name
        // stay undefined.
        const job = visit.see(entities, notification.jobId ?? "");
        return { ...notification, jobCode: job && jobCode(codeParts(job)), jobName: job?.name };
      });
    return { items, unreadByType: counts };
  },

  "notifications:markFeed": ({ ids }, visit) =>
    visit.quietly(({ patch }) => {
      // Without ids, whatever is unread now is marked. Reminders still to come are left alone even
      // if their ids are given.
      for (const { _id } of unread(visit)) if (!ids || ids.includes(_id)) patch(told, _id, { read: true });
    }),

  "notifications:mine": (_args, visit): NotificationSettings => {
    // The id is taken off so that it doesn't end up among the settings. Somebody who never saved
    // anything gets an empty choice and so the plain defaults.
    const { _id, ...chosen } = visit.see(hearing, visit.staff._id) ?? { _id: visit.staff._id };
    return {
      level: "important",
      levels: LEVELS,
      quiet: { from: 22, to: 7 },
      email: "urgent",
      emailChoices: EMAIL_CHOICES,
      emailUrgent: true,
      briefing: true,
      news: { gets: true },
      muted: ["request.new"],
      hearsKinds: kindsHeardBy(visit.staff._id, visit),
      ...chosen,
    };
  },

  "notifications:rules": () => ({ kinds: KINDS }),

  "notifications:saveMine": ({ emailsOff, newsOff: _newsOff, ...change }, { staff: { _id }, quietly }) =>
    quietly(({ list, add, patch }) => {
      // Only an explicit false resets emailsStopped; when emailsOff is left out, the change goes
      // through without touching it.
      const chosen = emailsOff === false ? { ...change, emailsStopped: undefined } : change;
      // The first save adds the row and later ones patch it, so there is one row for each person.
      if (list(hearing, { _id }).length) patch(hearing, _id, chosen);
      else add(hearing, { _id, ...chosen });
    }),
};

export const notificationsCounts: Counts<"unreadNotifications"> = (visit) => ({
  unreadNotifications: unread(visit).length,
});
