import { registerRootComponent } from 'expo';
import { native } from './src/app/native';

registerRootComponent(native());
