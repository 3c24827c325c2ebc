/** How much larger than asked for the web view draws texts, which the tablet's settings decide. As a rule 1. */
export function textScale(): number {
  const probe = document.createElement('span');
  // A Chinese character is as wide as it is high.
  probe.textContent = '国';
  probe.style.cssText = 'position: absolute; visibility: hidden; font-size: 100px';
  document.body.append(probe);
  const { width } = probe.getBoundingClientRect();
  probe.remove();
  return width / 100;
}
