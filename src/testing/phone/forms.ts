/** What the phone's `fetch` makes of a form. */
const { convertFormDataAsync } = jest.requireActual("expo/src/winter/fetch/convertFormData");

/** A form as the phone has it: a file in it is read when the form is sent. */
export class PhoneForm {
  private readonly parts: [field: string, part: unknown][] = [];

  append(field: string, part: unknown): void {
    this.parts.push([field, part]);
  }

  entries = () => this.parts;

  /** What arrives of it, for a request of Node.js. */
  async sent(): Promise<FormData> {
    const { body, boundary } = await convertFormDataAsync(this);
    const headers = { "content-type": `multipart/form-data; boundary=${boundary}` };
    // Node.js and the browser name the type of their forms alike, and not the same.
    return new Response(body, { headers }).formData() as Promise<unknown> as Promise<FormData>;
  }
}

Object.assign(globalThis, { FormData: PhoneForm });
