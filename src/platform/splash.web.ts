export const hideSplash = () => document.getElementById('splash')?.remove();
