import { isRTL, strings } from '@/i18n/locale';
import { cssDialogButton, cssFont } from '@/theme/cssFont';

const fieldLook = () =>
  `box-sizing:border-box;width:100%;margin:4px 0 12px;padding:10px;border:1px solid #c4c4c4;border-radius:8px;font:${cssFont(16)}`;

const add = <Tag extends keyof HTMLElementTagNameMap>(
  parent: HTMLElement,
  tag: Tag,
  style: string,
  properties: Record<string, string | boolean> = {},
) => {
  const element = Object.assign(document.createElement(tag), properties);
  element.style.cssText = style;
  return parent.appendChild(element);
};

/** Stands in for the picker in a browser that has none. Nothing when the user cancels. */
export const askForContact = () =>
  new Promise<{ name: string; number: string } | undefined>(resolve => {
    const title = strings('contacts');
    const dialog = add(
      document.body,
      'dialog',
      `width:260px;margin:auto;border:0;border-radius:14px;padding:20px 20px 10px;font:${cssFont(15)}`,
      { ariaLabel: title, dir: isRTL() ? 'rtl' : 'ltr' },
    );
    const form = add(dialog, 'form', 'margin:0', { method: 'dialog' });
    add(form, 'strong', 'display:block;margin-bottom:12px;font-size:17px', { textContent: title });

    const field = (label: string, properties: { type?: string; pattern: string }) =>
      add(add(form, 'label', 'display:block', { textContent: label }), 'input', fieldLook(), {
        required: true,
        ...properties,
      });
    const name = field(strings('contact_name'), { pattern: '.*\\S.*' });
    const number = field(strings('friends_family_phone_number_text'), {
      type: 'tel',
      pattern: '.*\\p{Nd}.*',
    });

    const buttons = add(form, 'div', 'text-align:end');
    const cancel = add(buttons, 'button', cssDialogButton(), {
      type: 'button',
      textContent: strings('cancel'),
    });
    cancel.onclick = () => dialog.close();
    add(buttons, 'button', cssDialogButton(), { value: 'chosen', textContent: strings('ok') });

    dialog.onclose = () => {
      dialog.remove();
      resolve(dialog.returnValue ? { name: name.value.trim(), number: number.value.trim() } : undefined);
    };
    dialog.showModal();
  });
