import { startPlatform } from '.';

const port = Number(process.env.PORT || 8080);

startPlatform({ port }).then(
  ({ url, state }) => {
    const [driver] = state.drivers;
    console.log(`Platform: ${url}/dev`);
    console.log(`Log in as ${driver?.phone} with ${driver?.password}`);
  },
  (error) => {
    console.error(`The platform cannot start: ${error.message}`);
    process.exitCode = 1;
  },
);
