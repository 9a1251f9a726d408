import { startService } from './service';
import { accountsToShow } from './world/logins';

const { env } = process;
const password = env.PASSWORD || 'Quillmere#1';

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
    const rows = accountsToShow.map(([email, who]) => `  ${email.padEnd(28)}${who}`);
    const lines = [`Tolvix is at http://localhost:${port}`, '', `Log in with the password ${password} as`, ...rows];
    process.stdout.write(`\n${lines.join('\n')}\n\nCtrl-C ends it.\n`);
  },
  (error) => {
    if (error.code !== 'EADDRINUSE') throw error;
    console.error(`Port ${error.port} is in use. End the program that uses it, or set PORT and SOCKET_PORT.`);
    process.exit(1);
  },
);
