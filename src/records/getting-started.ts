/** The first things to do, made for the user's role. The server ticks them off as it sees them done. */
export interface GettingStartedList {
  /** Home leads to it. */
  show: boolean;
  done: number;
  total: number;
  allDone: boolean;
  /** The user has put it away, or closed it when all was done. */
  hidden: boolean;
  finished: boolean;
  /** What somebody new would see: nothing is ticked or saved. */
  preview: boolean;
  role: string;
  roleName: string;
  heading: string;
  intro: string;
  tasks: GettingStartedTask[];
}

export interface GettingStartedTask {
  key: string;
  title: string;
  body: string;
  done: boolean;
  /** It is done by going there. */
  look: boolean;
  /** Where it is done: the first of these that is there. */
  phone?: { website?: string; jobId?: string; tab?: string; screen?: string; path?: string };
  guide?: { slug: string; step?: string; video: boolean };
}
