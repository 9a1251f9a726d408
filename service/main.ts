/*
 * Starts the service with settings from the environment, then prints its address and the accounts
 * to log in with.
 */
import { startService } from './service';
import { accountsToShow, usualPassword } from './world/logins';

const { env } = process;
/**
 * An empty variable counts as unset, as with the ports: PORT= gives 3000.
 */
const password = env.PASSWORD || usualPassword;

process.on('SIGINT', () => process.exit(0));

startService({
  port: Number(env.PORT || 3000),
  socketPort: Number(env.SOCKET_PORT || 4100),
  host: env.HOST,
  preview: env.PREVIEW,
  password,
  application: env.APPLICATION_ORIGIN,
  metro: env.METRO,
}).then(
  ({ port }) => {
    const rows = accountsToShow.map(({ email, en }) => `  ${email.padEnd(28)}${en}`);
    const lines = [`Tolvix is at http://localhost:${port}`, '', `Log in with the password ${password} as`, ...rows];
    process.stdout.write(`\n${lines.join('\n')}\n\nCtrl-C ends it.\n`);
  },
  (error) => {
    // Other failures are thrown on and end the process as an unhandled rejection.
    if (error.code !== 'EADDRINUSE') throw error;
    console.error(`Port ${error.port} is in use. End the program that uses it, or set PORT and SOCKET_PORT.`);
    process.exit(1);
  },
);
