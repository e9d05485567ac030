/** What the phone's script engine, Hermes, does without: sorted copies, and the named parts of what `matchAll` finds. */
Reflect.deleteProperty(Array.prototype, "toSorted");

const { matchAll } = String.prototype;

String.prototype.matchAll = function (pattern: RegExp) {
  return Array.from(matchAll.call(this, pattern), (found) => Object.assign(found, { groups: undefined })).values();
};
