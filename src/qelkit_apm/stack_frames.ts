interface StackFrame {
  /** The script that the frame stands in, as its address. */
  library: string;
  /** 0 when unknown. */
  line: number;
  /** The function, like "Cart.add"; empty for code outside of functions. */
  member: string;
  /** Where and what, for people. */
  text: string;
}

//                    at [async] [new] Cart.add [as add] ( https://…/cart.js :12 :7 )
const FRAME = /^\s*at (?:async )?(?:(.+?) (?:\[as .+?\] )?\()?(.*?)(?::(\d+))?(?::(\d+))?\)?$/;

/** A view is drawn as "x.Cart [as constructor]", in which "x" is the view layer's own. */
const DRAWN_BY = /^(\s*at )\S+\.(?=\S+ \[as constructor\])/;

/** Reads the stack of an error as the web view writes it. */
export function stackFrames(stack: string): StackFrame[] {
  const frames: StackFrame[] = [];
  for (const text of stack.split('\n')) {
    const found = FRAME.exec(text.replace(DRAWN_BY, '$1'));
    if (!found) continue;
    const [, member = '', library = '', line = '0', column = '0'] = found;
    frames.push({
      library,
      line: Number(line),
      member,
      text: `${library} ${line}:${column}${member && ` in ${member}`}`,
    });
  }
  return frames;
}
