/** A download that the server has refused. */
export class DownloadRefused extends Error {
  constructor(readonly status: number) {
    super(`The server answered with status ${status}.`);
  }
}
