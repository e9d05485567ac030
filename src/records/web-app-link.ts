/** A page of the web app, `/app/<section>/<id>/<sub>`, with or without the website before it. */
export type WebAppLink = string;

/** What the server puts into a push notification for the app. */
export interface PushData {
  href: WebAppLink;
  /** The server's kind of notice. */
  kind: string;
  urgent: boolean;
}
