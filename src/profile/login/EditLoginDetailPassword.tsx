export { ComingScreen as default } from '../../main/navigation/standIns';
