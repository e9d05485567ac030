/**
 * Stops the clock at noon, so that no test runs over midnight. It is the noon of the day on which the test's file was
 * begun: that is what the file calls today.
 */
export const stopAtNoon = () => jest.useFakeTimers({ now: NOON });

const NOON = new Date().setHours(12, 0, 0, 0);
