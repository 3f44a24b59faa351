/** Where the game is played on this machine, and where it keeps what it remembers. */
export const port = Number(process.env.PORT ?? 8080);
export const dataDir = process.env.DATA_DIR ?? '.data';
