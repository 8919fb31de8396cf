export {BackgroundSvg, BackgroundSvgFill, BackgroundSvgPaths} from './backgrounds/BackgroundSvg';
export {Background_Routes} from './backgrounds/RouteSketch';
