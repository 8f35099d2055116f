/** Nothing to draw: the splash picture covers the client until the first scene is chosen. */
export default function SplashView() {
  return null;
}
