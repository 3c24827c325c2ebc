/*
 * Lets the user enter an API path and parameters as JSON, posts them and shows the reply as JSON.
 * Success and failure end in the same output: either the result, or the code, message and error
 * data of what went wrong.
 */
import { type FormEvent, useState } from 'preact/compat';
import { HttpRequest, ServiceError } from '@/qel_net_plugin';
import { readJson, writeJson } from '@/toolkit/host_link';
import type { PageBuilder } from '@/toolkit/page_container';
import style from './sample_pages.module.css';

const POINTS = 'korvex.retail.trade.selffetchpoint.name.query/1.0.0';

/** Sends a request to the server and shows what comes back, digit by digit. */
function Server() {
  const [path, setPath] = useState(POINTS);
  const [params, setParams] = useState('{"alias":""}');
  const [answer, setAnswer] = useState('');
  const send = async (event: FormEvent) => {
    // Otherwise the browser would submit the form itself and load the page anew.
    event.preventDefault();
    try {
      // Parsed inside the try, so a slip in the typed JSON is shown in the output just like a
      // failed request.
      const sent = readJson(params) as Record<string, unknown>;
      setAnswer(writeJson((await HttpRequest.post(path, { params: sent })).result));
    } catch (error) {
      // Brings whatever was thrown, by the parser or by the request, into one shape with the same
      // three fields.
      const { code, message, errorData } = ServiceError.error(error);
      setAnswer(writeJson({ code, message, errorData }));
    }
  };
  return (
    <form className={style.page} onSubmit={(event) => void send(event)}>
      <h1>服务器</h1>
      <p>
        <input
          aria-label="接口"
          size={60}
          value={path}
          onChange={(event) => setPath(event.currentTarget.value)}
        />
      </p>
      <p>
        <input
          aria-label="参数"
          size={60}
          value={params}
          onChange={(event) => setParams(event.currentTarget.value)}
        />
      </p>
      <button type="submit">发送</button>
      <output aria-label="回复">{answer}</output>
    </form>
  );
}

export const serverPage: PageBuilder = () => <Server />;
