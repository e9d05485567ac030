type Task = (body: { data: unknown; error: unknown }) => Promise<unknown>;

const mockTasks = new Map<string, Task>();

/** Hands something to a background task of the app, as the phone does when its time has come. */
export function runTask(name: string, data: unknown, error: unknown = null): Promise<unknown> {
  const task = mockTasks.get(name);
  if (!task) throw new Error(`The app has defined no task "${name}".`);
  return task({ data, error });
}

/** The phone ends the app; the next start defines its tasks anew. */
export const forgetTasks = () => mockTasks.clear();

jest.mock("expo-task-manager", () => ({
  defineTask: (name: string, task: Task) => mockTasks.set(name, task),
}));
