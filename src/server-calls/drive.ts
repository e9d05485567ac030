export const driveCalls = {};
