/**
 * Keeps `--kq-keyboard` at the height that the system's keyboard covers of the page. It stays 0 where the host makes
 * the web view smaller instead.
 */
export function followKeyboard(viewport = window.visualViewport) {
  viewport?.addEventListener('resize', () => {
    const covered = viewport.scale > 1 ? 0 : window.innerHeight - viewport.height - viewport.offsetTop;
    document.documentElement.style.setProperty('--kq-keyboard', `${Math.max(0, Math.round(covered))}px`);
  });
}
