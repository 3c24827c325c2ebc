/*
 * Checks in a rendered page that a template picture comes from the mirror host and is asked for at
 * a size that fits its card.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { PageView } from '@/toolkit/page_store';
import { render } from '@/toolkit/render_for_test';
import { AiAddTagTemplatePage } from './ai_add_tag_template_page';

it('loads the pictures of the label templates from the mirror, in the size that is shown', async () => {
  // Set before rendering, because the page asks for its templates as it opens.
  demoHost().alter('korvex.retail.peripheral.query.templateimages/1.0.0', (reply) => {
    reply.template_images = [{ template: 'tag', url: 'https://image.korvex.example/tag.png' }];
  });
  const { getByRole } = render(<PageView page={AiAddTagTemplatePage} args={{ printId: 3003 }} />);
  const card = getByRole('button', { name: '标签模板1' });
  await expect.element(card).toBeVisible();
  // The card asks for 294 by 244, and the address carries twice that: 588 by 488.
  expect(card.element().querySelector('img')?.src).toBe(
    'https://image-mirror.korvex.example/tag.png?imageView2/0/w/588/h/488',
  );
});
