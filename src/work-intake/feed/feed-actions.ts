import { createContext, use, useState } from "react";
import { refreshReads } from "@/app-frame/reading/query-cache";
import { readNow } from "@/app-frame/reading/use-rpc";
import { didItLand } from "@/app-frame/saving/did-it-land";
import type { FeedCard } from "@/records/feed-cards";
import { sayUnder } from "@/screen-kit/dialogs";
import type { SaidMessage } from "@/screen-kit/toast";
import { type Handled, useHandledDrafts } from "../approvals/use-handled-drafts";

/** The key that hides one row of a job's card; a whole card goes by its own. */
export const rowKey = (sort: "alert" | "field" | "whole", id: string): string => `${sort}:${id}`;

/** A change that a card offers. */
interface FeedAction {
  /** What it hides. */
  hide: string;
  /** The write, with its care for a lost answer. The reads are refreshed after it, and nobody waits for them. */
  send: () => Promise<unknown>;
  /** What is said once it is saved. */
  done: string;
  /** Takes it back. */
  undo?: () => Promise<unknown>;
  /** The title over what went wrong. */
  failed: string;
}

/** What the feed gives its cards. */
interface FeedActions {
  hidden: ReadonlySet<string>;
  act: (action: FeedAction) => void;
  say: (text: string) => void;
  /** What has been done to the drafts, by their ids: a long list forgets the rows that scroll away. */
  handled: ReadonlyMap<string, Handled>;
  handle: (id: string, handled: Handled) => void;
}

const Actions = createContext<FeedActions | undefined>(undefined);
export const FeedActionsProvider = Actions.Provider;

export function useFeedActions(): FeedActions {
  const actions = use(Actions);
  if (!actions) throw new Error("Feed actions need the Feed around them.");
  return actions;
}

/** Hides at once what a change settles, and brings it back when that fails or is taken back. */
export function useActing(say: (message: SaidMessage) => void): FeedActions {
  const [hidden, setHidden] = useState<ReadonlySet<string>>(new Set());
  const { handled, handle } = useHandledDrafts();
  const show = (key: string) => setHidden((all) => new Set([...all].filter((one) => one !== key)));

  const takeBack = (key: string, undo: () => Promise<unknown>) =>
    undo()
      .catch(didItLand(() => isOnFeed(key)))
      .then(
        () => {
          show(key);
          void refreshReads();
        },
        () => say({ text: "Couldn't undo that. Try again in a moment." }),
      );

  return {
    hidden,
    say: (text) => say({ text }),
    handled,
    handle,
    act: ({ hide, send, done, undo, failed }) => {
      setHidden((all) => new Set(all).add(hide));
      send().then(
        () => {
          say({ text: done, actions: undo && [{ label: "Undo", run: () => takeBack(hide, undo) }] });
          void refreshReads();
        },
        (error) => {
          show(hide);
          sayUnder(failed)(error);
        },
      );
    },
  };
}

/** Whether the server still lists a card or row. Fails when it couldn't read all that belongs on the feed. */
export async function isOnFeed(key: string): Promise<boolean> {
  const { cards, missing = [] } = await readNow("feed:news");
  const isThere = cards.some((card) => keysIn(card).includes(key));
  if (!isThere && missing.length) throw new Error("The feed isn't whole");
  return isThere;
}

function keysIn(card: FeedCard): string[] {
  if (card.kind !== "job") return [card.key];
  const { alerts = [], fields = [], whole = [] } = card;
  return [
    card.key,
    ...alerts.map(({ id }) => rowKey("alert", id)),
    ...fields.map(({ id }) => rowKey("field", id)),
    ...whole.map(({ id }) => rowKey("whole", id)),
  ];
}
