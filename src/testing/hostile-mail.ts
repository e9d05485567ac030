import { linkedFiles } from "../../sample-server/areas/inbox/linked-files";
import { threads } from "../../sample-server/areas/inbox/tables";
import type { sampleBusiness } from "./sample-business";

/** As mail providers make them. */
const ID = "thread/hostile+%2e%2e?to=x#1=";

/**
 * The office gets a message that tries to run a script, to load from elsewhere, to leave its folder and to add
 * recipients. Gives the id of its conversation.
 */
export function getHostileMail(business: ReturnType<typeof sampleBusiness>): string {
  business.colleague(({ add }) => {
    const sentAt = Date.now();
    add(threads, {
      _id: ID,
      mailbox: "office",
      subject: "</title><script>alert(0)</script> Your account %2F..%2F&x=1",
      state: "needs_triage",
      unread: true,
      lastMessageAt: sentAt,
      filedOn: [],
      messages: [
        {
          _id: `${ID}-1`,
          direction: "inbound",
          from: {
            name: '<img src=x onerror="alert(1)"> Accounts \u202egpj.exe',
            email: "pay@elsewhere.example?bcc=thief@elsewhere.example,thief@elsewhere.example",
          },
          to: ["<script>alert(2)</script>@elsewhere.example", { name: "nobody" }],
          sentAt,
          body: "",
          bodyHtml: [
            "<style>body { background: url(https://elsewhere.example/seen.png) }</style>",
            '<p onclick="alert(3)">Your account is closed. <a href="javascript:alert(4)">Open it again</a></p>',
            '<img src="https://elsewhere.example/seen.gif"><iframe src="https://elsewhere.example"></iframe>',
            "<p>&lt;script&gt;alert(5)&lt;/script&gt;</p>",
          ].join(""),
          hasAttachments: true,
          attachments: [
            { driveFileId: "../../oauth/token?x=", name: "../../../etc/passwd", size: 12 },
            { driveFileId: "file-permit", name: "<svg onload=alert(6)>.html", size: 40_960, mimeType: "text/html" },
            { name: "invoice.pdf\u0000.exe" },
          ],
          provider: "microsoft",
          externalId: "x&exvsurl=0#/../../?login=1",
        },
      ],
    });
    add(linkedFiles, { threadId: ID, name: "Your invoice", url: "javascript:alert(7)" });
  });
  return ID;
}
