import { useRole } from "@/app-frame/roles";
import type { ArtworkFile } from "@/records/line-files";
import { Button } from "@/screen-kit/button";
import { Callout } from "@/screen-kit/callout";
import { joined } from "@/words/joined";
import type { LineArtworkView } from "../use-line-artwork";
import { sendToCustomer } from "./answer-proof";

interface ToCheckProps {
  file: ArtworkFile;
  itemId: string;
  view: LineArtworkView;
}

/** A print file that Zovri made and wasn't sure of: somebody looks at it before the customer does. */
export function ToCheck({ file, itemId, view: { jobId, actions } }: ToCheckProps) {
  const { approveProofs } = useRole();
  const send = () => actions.run(file._id, () => sendToCustomer(itemId, jobId, file));
  const busy = actions.busy.includes(file._id);
  return (
    <Callout
      tone="warning"
      actions={approveProofs && <Button size="sm" label="Send to customer to approve" busy={busy} onPress={send} />}
    >
      {joined(
        [
          "Zovri made this one and wasn't sure of it. It waits for a check before the customer sees it.",
          !approveProofs && "Production, an admin or the owner checks it and sends it to the customer.",
        ],
        " ",
      )}
    </Callout>
  );
}
