/** The host's end of the port, in a thread of its own like the real one: it answers every request with this text. */
addEventListener('message', ({ data: answer, ports: [port] }) => {
  if (!port) return;
  port.onmessage = ({ data }) => {
    const { type, id } = JSON.parse(data);
    if (type === 'call') port.postMessage(JSON.stringify({ type: 'reply', id, value: answer }));
  };
});
