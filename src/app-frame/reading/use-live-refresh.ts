import { useEffect } from "react";
import { ApiError } from "@/app-frame/server/api-error";
import { isWriting, rpc } from "@/app-frame/server/server-client";
import { isActive, onAppState } from "@/platform/app-state";
import { dayOf } from "@/records/time";
import { followOthers, readMissing, type TriedAgain } from "./query-cache";

const CHECK_EVERY = 10_000;

/** While the user is signed in and looking, what others change shows by itself within seconds (by polling). */
export function useLiveRefresh(signedIn: boolean): void {
  useEffect(() => (signedIn ? watchLiveVersion() : undefined), [signedIn]);
}

/** Asks for the server's live version again and again. Gives the way to stop. */
function watchLiveVersion(): () => void {
  let lastVersion: string | undefined;
  let hasAnswered = false;
  const triedAgain: TriedAgain = new Map();
  let timer: ReturnType<typeof setInterval> | undefined;
  let isOver = false;

  async function check() {
    try {
      const { version } = await rpc("query", "live:state");
      hasAnswered = true;
      // A save of several calls would have to wait behind all the reads. The next check makes up for it.
      if (isOver || isWriting()) return;
      // What is late, and what is today, changes at midnight without anybody's doing.
      const newest = `${version} on ${dayOf(new Date())}`;
      if (lastVersion !== undefined && newest !== lastVersion) followOthers();
      readMissing(triedAgain);
      lastVersion = newest;
    } catch (error) {
      triedAgain.clear();
      // A server without the call won't have it in ten seconds either. One that has it may be missed while it restarts.
      if (!hasAnswered && error instanceof ApiError && error.status === 404) end();
      // What is on screen by now may be older than the first version that is heard of.
      lastVersion ??= "unknown";
    }
  }

  function start() {
    if (timer || isOver) return;
    check();
    timer = setInterval(check, CHECK_EVERY);
  }

  function pause() {
    clearInterval(timer);
    timer = undefined;
  }

  function end() {
    isOver = true;
    pause();
  }

  if (isActive()) start();
  const stopListening = onAppState((state) => (state === "active" ? start() : pause()));
  return () => {
    stopListening();
    end();
  };
}
