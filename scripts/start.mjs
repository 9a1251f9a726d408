/*
 * Starts the service last, since its tsx loaders come from the installed packages.
 */
import { buildPreview, installPackages, startService } from './setup.mjs';

installPackages();
buildPreview();
await startService();
