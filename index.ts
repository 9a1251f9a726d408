import { registerRootComponent } from 'expo';
import { native } from './src/app/native';
import { gallery } from './src/gallery';

registerRootComponent(gallery() ?? native());
