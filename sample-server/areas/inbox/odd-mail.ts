import type { MailMessage } from "../../../src/records/mail";

/** Its id is as mail providers make them. */
export const HOSTILE_ID = "thread/hostile+%2e%2e?to=x#1=";

/** A message that tries to run a script, to load from elsewhere, to leave its folder and to add recipients. */
export const HOSTILE: Partial<MailMessage> = {
  from: {
    name: '<img src=x onerror="alert(1)"> Accounts \u202egpj.exe',
    email: "pay@elsewhere.example?bcc=thief@elsewhere.example,thief@elsewhere.example",
  },
  to: ["<script>alert(2)</script>@elsewhere.example", { name: "nobody" }],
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
};

export const IN_HTML: Partial<MailMessage> = {
  body: "   ",
  bodyHtml:
    "<style>p { margin: 0 }</style><p>Good morning,</p><p>the plaque is to read:<br>Opened by the Mayor &amp; the children<br/>of St&nbsp;Brendan's</p><p>Warm regards</p>",
  cc: ["office@stbrendans.example"],
};

export const WITH_FILES: Partial<MailMessage> = {
  hasAttachments: true,
  attachmentsFetchedAt: 1,
  attachments: [
    { driveFileId: "file-permit", name: "Footpath permit.pdf", size: 348_160, mimeType: "application/pdf" },
    {
      driveFileId: "stored-street",
      name: "The street.jpg",
      size: 2_411_724,
      mimeType: "image/jpeg",
      thumbnailUrl: "y",
    },
    { driveFileId: "stored-mail", name: "Colour of the awning.eml", size: 900, mimeType: "message/rfc822" },
    { driveFileId: "file-measures", name: "Old measurements.docx", size: 52_000, deleted: true },
    { name: "Shop plan, all floors, with the changes of last week marked in red.dwg" },
  ],
};

export const FILES_TO_COME: Partial<MailMessage> = { hasAttachments: true, attachments: [] };
