/** A document of somebody else's, fit for a phone. */
export const plainPage = (title: string, body: string) =>
  `<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${title}</title>
   <style>
     body { margin: 24px; font: 16px sans-serif; }
     h2 { margin-top: 40px; font-size: 16px; }
     input, .button { display: block; box-sizing: border-box; width: 100%; margin-top: 12px; padding: 12px; font: inherit; }
     .button { border: 0; border-radius: 8px; background: #14532d; color: white; text-align: center; text-decoration: none; }
   </style>
   <h1>${title}</h1>${body}`;
