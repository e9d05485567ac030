/** How the rooms of a venue are furnished. */
export const floorPlansCalls = {};
