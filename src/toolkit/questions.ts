/** How often the server has been asked for anything: who waits for several answers in a row can tell that it goes on. */
export const questions = { asked: 0 };
