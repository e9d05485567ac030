/*
 * Lists the waiting drafts as cards and gives each its own entry from a record kept by approval
 * id. The record is held above the cards, so a card that vanishes when the list is read again
 * doesn't take its typed words along. `LeftWords` gets the whole record with the ids still
 * waiting, and forgets an entry by having it set to an empty one.
 */
import { refreshReads } from "@/app-frame/reading/query-cache";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { useRefresh } from "@/screen-kit/page/use-refresh";
import { Empty } from "@/screen-kit/screen-states";
import { useSaid } from "@/screen-kit/toast";
import { ApprovalCard } from "./approval-card";
import { LeftWords } from "./left-words";
import { PENDING } from "./send-decision";
import { useHandledDrafts } from "./use-handled-drafts";

/** What the assistant has drafted and nobody has said yes or no to. */
export function Approvals() {
  // Before the first read there is no data, and `LeftWords` gets undefined. That differs from an
  // empty list, which means that no draft is waiting any more.
  const read = useRpc("agent:listApprovals", PENDING);
  const refresh = useRefresh(read);

  const { say, bar } = useSaid();
  const { handled, handle } = useHandledDrafts();
  return (
    <>
      <Page {...refresh}>
        <LeftWords handled={handled} waiting={read.data?.map(({ _id }) => _id)} onForget={(id) => handle(id, {})} />
        <Loaded read={read}>
          {(approvals) =>
            approvals.length > 0 ? (
              approvals.map((approval) => (
                <ApprovalCard
                  key={approval._id}
                  approval={approval}
                  handled={handled.get(approval._id)}
                  onHandle={(change) => handle(approval._id, change)}
                  onDone={(text) => {
                    // The bar stands outside the page, so the message stays when the new read
                    // removes the card. Nothing waits for that read.
                    say({ text });
                    void refreshReads();
                  }}
                />
              ))
            ) : (
              <Empty
                icon="checkmark-done-outline"
                title="Nothing waiting"
                body="Emails and invites Zovri drafts for you wait here until someone approves them."
              />
            )
          }
        </Loaded>
      </Page>
      {bar}
    </>
  );
}
