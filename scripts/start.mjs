/*
 * Installs the packages and then serves the counter and its gallery with Vite from the project
 * root.
 */
import { installPackages } from './setup.mjs';

process.chdir(new URL('..', import.meta.url).pathname);
installPackages();

/**
 * A static import would be resolved before the packages are installed.
 */
const { createServer } = await import('vite');
const server = await createServer();
try {
  await server.listen();
} catch (error) {
  console.error(`The counter could not start: ${error.message}. Set PORT to use another port.`);
  process.exit(1);
}
console.log(`The counter: http://localhost:${server.config.server.port}/`);
console.log(`The gallery: http://localhost:${server.config.server.port}/gallery/`);
