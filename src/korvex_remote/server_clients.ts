import { Client } from './client';
import { logged } from './logged';
import { RemdeskImpl } from './remdesk_impl';
import { RemoteAssistChannel } from './remote_assist_channel';
import { remoteService } from './remote_service';
import { ServerStore } from './server_state';

/**
 * Who is in, and who gets in: whoever asks is answered at once, by the clerk's yes. That yes ends when the last one has
 * left who was let in.
 */
export abstract class ServerClients extends ServerStore {
  /** Turned away; the engine may still have them in its list. */
  private readonly _refused = new Set<number>();
  /** Counts what has happened to clients: a list that was on its way meanwhile is out of date. */
  private _events = 0;

  abstract stopService(): Promise<void>;

  /** Someone asks to get in, or has been let in by the engine itself. */
  async addConnection(client: Client) {
    this._events++;
    const { clients, agreedRemote } = this.state;
    const isIn = clients.some(({ id }) => id === client.id);
    if (client.authorized && !agreedRemote) return this.stopService();
    if (isIn) return;
    if (agreedRemote) this.change({ clients: [...clients, client] });
    else this._refused.add(client.id);
    if (!client.authorized) await this._sendLoginResponse(client, agreedRemote);
  }

  onClientRemove(id: number) {
    this._events++;
    this._refused.delete(id);
    this._keepClients((client) => client.id !== id);
    void RemoteAssistChannel.syncClientDisconnect(false);
  }

  /** Brings the clients in line with the engine's list, in which one may first turn up. */
  async updateClientState(): Promise<void> {
    const events = this._events;
    const listed = (await RemdeskImpl.cmGetClientsState()).flatMap(readClient);
    if (events !== this._events) return this.updateClientState();
    this._keepClients(({ id }) => listed.some((other) => other.id === id));
    for (const client of listed)
      if (client.authorized || !this._refused.has(client.id)) await this.addConnection(client);
  }

  /** The clerk's yes has ended, and with it all that it has allowed. */
  protected closeAll() {
    this._events++;
    this._refused.clear();
    this.change({ agreedRemote: false, clients: [] });
  }

  private _keepClients(stays: (client: Client) => boolean) {
    const { clients, agreedRemote } = this.state;
    const left = clients.filter(stays);
    if (left.length === clients.length) return;
    this.change({ clients: left, agreedRemote: agreedRemote && left.length > 0 });
  }

  private async _sendLoginResponse({ id, isFileTransfer }: Client, res: boolean) {
    await RemdeskImpl.cmLoginRes(id, res);
    void remoteService('cancel_notification', id).catch(logged('cancel_notification'));
    // The clerk may have thought better of it meanwhile.
    if (!res || !this.state.agreedRemote) return;
    if (!isFileTransfer) await remoteService('start_capture', null);
    void RemoteAssistChannel.dismissDialog('connected');
    void RemoteAssistChannel.onConnected();
  }
}

/** One that cannot be read must not hide the others. */
export function readClient(client: unknown): Client[] {
  try {
    return [Client.fromJson(client)];
  } catch (error) {
    logged('client')(error);
    return [];
  }
}
