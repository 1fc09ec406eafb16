/** Points after which a movement is a swipe. */
export const SWIPE_BEGINS = 10;
