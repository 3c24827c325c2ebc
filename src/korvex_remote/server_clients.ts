import { Client } from './client';
import { logged } from './logged';
import { RemdeskImpl } from './remdesk_impl';
import { RemoteAssistChannel } from './remote_assist_channel';
import { remoteService } from './remote_service';
import { ServerStore } from './server_state';

/**
 * Who is in, and who gets in: whoever asks is answered at once, by the clerk's yes. It is for the first one who comes
 * and what else he opens, such as his file transfer, and ends when the last of them has left.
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
    if (clients.some(({ id }) => id === client.id)) return;
    const isAllowed = agreedRemote && clients.every(({ peerId }) => peerId && peerId === client.peerId);
    if (client.authorized && !isAllowed) return this.stopService();
    if (isAllowed) this.change({ clients: [...clients, client] });
    else this._refused.add(client.id);
    if (!client.authorized) await this._sendLoginResponse(client, isAllowed);
  }

  onClientRemove(id: number) {
    this._events++;
    const isTurnedAway = this._refused.delete(id);
    this._keepClients((client) => client.id !== id);
    // The host would take it for the engineer, who is still in.
    if (isTurnedAway && this.state.clients.length > 0) return;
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
    if (!isFileTransfer) void remoteService('start_capture', null).catch(logged('start_capture'));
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
