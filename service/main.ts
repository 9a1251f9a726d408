import { startService } from './service';

const { PORT = '3000', SOCKET_PORT = '4100', HOST, PREVIEW, PASSWORD = 'Quillmere#1' } = process.env;

startService({ port: Number(PORT), socketPort: Number(SOCKET_PORT), host: HOST, preview: PREVIEW, password: PASSWORD })
  .then(({ port }) => process.stdout.write(`Tolvix: http://localhost:${port}\n`))
  .catch((error) => {
    if (error.code !== 'EADDRINUSE') throw error;
    console.error(`Port ${error.port} is in use: end the program that uses it, or set PORT and SOCKET_PORT.`);
    process.exit(1);
  });

process.on('SIGINT', () => process.exit(0));
