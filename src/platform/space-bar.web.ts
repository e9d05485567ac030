/** Has the space bar press ticks, radios and tabs, too: React Native for browsers takes it for buttons alone. */
export function pressBySpaceBar(): void {
  window.addEventListener("keydown", (event) => {
    const { key, repeat, target } = event;
    if (key !== " " || !(target instanceof HTMLElement)) return;
    if (!target.matches("div:is([role=checkbox], [role=radio], [role=switch], [role=tab])")) return;
    // Else it scrolls the page.
    event.preventDefault();
    if (!repeat) target.click();
  });
}
