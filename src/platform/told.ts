/**
 * A failure of which the visitor knows by now, or need not know. Any other is told by whoever waits
 * for what has failed.
 */
export class Told extends Error {}
