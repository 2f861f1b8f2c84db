using System.Net;
using Microsoft.Data.Sqlite;

namespace Keepfall.LocalServer;

/// <summary>One client's connection to a server: each message is one call, each call one transaction.</summary>
/// <param name="send">Sends one message to the client. It must not wait for the client.</param>
/// <param name="service">A game connection makes its player online, gets the pushes, and has its answers kept for a resend.</param>
public sealed class Session(GameServer server, Action<byte[]> send, Service service = Service.Game)
{
    /// <summary>A call returns this when the client is to get no answer.</summary>
    public static readonly object NoAnswer = new();

    const string NotLoggedIn = "未登录";

    /// <summary>In bytes. After the login a message may have those of a resent batch of fight events.</summary>
    const int LongestBeforeLogin = 4096, Longest = 1 << 18;

    /// <summary>In ms, how long the game server and the others may work for an address.</summary>
    static readonly Limit gameTime = new(150, TimeSpan.FromSeconds(1)), roomTime = new(150, TimeSpan.FromSeconds(1));

    /// <summary>Messages that are no calls or are refused by a <see cref="Limit"/>, until the client is cut off.</summary>
    static readonly Limit nuisances = new(100, TimeSpan.FromMinutes(1));

    readonly Lock sending = new();

    volatile bool closed;

    /// <summary>What others have sent to a client that gets an answer first; null when nothing waits for one.</summary>
    List<byte[]>? held;

    /// <summary>Shown at the login to a service other than the game's, which ends with the login that it belongs to.</summary>
    string? roomSecret;

    bool isNuisance;

    /// <summary>Where the client connects from; null without a socket.</summary>
    public IPAddress? Address { get; init; }

    public bool IsClosed => closed;

    bool IsGame => service == Service.Game;

    /// <summary>0 until the client has shown who it is.</summary>
    public int PlayerId { get; private set; }

    /// <summary>It was sent the stored events of a duel.</summary>
    internal bool HasCaughtUp { get; set; }

    /// <summary>In which the player talks over this connection.</summary>
    internal ChatRoom? ChatRoom { get; set; }

    /// <summary>Runs with the client's next call, which shows that the client got what it was sent before.</summary>
    internal Action<Realm>? OnNextCall { get; set; }

    /// <summary>Logs the player in on this connection, once the transaction is committed.</summary>
    public void Enter(Player player) => player.Realm.AfterCommit(() =>
    {
        server.Left(this);
        PlayerId = player.Id;
        server.Entered(this);
    });

    /// <summary>
    /// Logs a player in to the fight or a chat server, with the <see cref="Tickets.RoomSecret"/>. From then on the connection has only that service.
    /// </summary>
    public void Enter(Realm realm, Service chosen, int playerId, string secret)
    {
        Refuse.Unless(server.Tickets.Admits(playerId, secret), NotLoggedIn);
        realm.AfterCommit(() => (PlayerId, roomSecret, service) = (playerId, secret, chosen));
    }

    /// <summary>Calls a method of the client, once the transaction is committed.</summary>
    public void Push(Realm realm, string method, params object?[] values)
    {
        var message = Write(method, values);
        realm.AfterCommit(() => send(message));
    }

    /// <summary>Carries out a call. A message that isn't one is dropped.</summary>
    /// <returns>How long the client must wait before its next message. Null: it is to be cut off.</returns>
    public TimeSpan? Receive(byte[] bytes, int start = 0)
    {
        var work = new WorkTime();
        Message message;
        try
        {
            var length = bytes.Length - start;
            if (length > (PlayerId == 0 ? LongestBeforeLogin : Longest)) throw new InvalidDataException($"{length} bytes are too many.");
            // The fight server passes the payloads of events on unread.
            message = Message.Read(bytes, start, IsGame ? null : (byte)NFFightSync.K_Data);
        }
        catch (Exception e)
        {
            if (PlayerId == 0 || !server.Limits.Allows(nuisances, this)) return null;
            if (server.Limits.AllowsLine()) Log.Warning($"A message of player {PlayerId} was dropped: {e.Message[..Math.Min(e.Message.Length, 200)]}");
            return Pause(work);
        }
        if (message.Method == "ES") server.Duels.Pass(this, message.Values, bytes.AsSpan(start));
        else
        {
            if (Answer(message) is { } answer) send(answer);
            SendHeld();
        }
        return isNuisance ? null : Pause(work);
    }

    /// <summary>The connection has ended.</summary>
    public void Close()
    {
        closed = true;
        server.Left(this);
        ChatRoom?.Leave(this);
    }

    /// <summary>Sends a finished message at once, or after the answer that it has to follow.</summary>
    internal void Send(byte[] message)
    {
        lock (sending)
        {
            if (held is not null) held.Add(message);
            else if (!closed) send(message);
        }
    }

    /// <summary>For a call whose answer the client needs before it can take the messages that others send to it from now on.</summary>
    internal void AnswerFirst()
    {
        lock (sending) held = [];
    }

    internal void SignOut(string reason)
    {
        PlayerId = 0;
        send(Write("CloseCon", [reason]));
    }

    void SendHeld()
    {
        lock (sending)
        {
            held?.ForEach(send);
            held = null;
        }
    }

    TimeSpan Pause(WorkTime work) => Address is null ? default : server.Limits.Charge(IsGame ? gameTime : roomTime, Address, work.Milliseconds);

    byte[]? Answer(Message message)
    {
        try
        {
            return server.Transact(realm => Run(realm, message));
        }
        catch (RefusedException e)
        {
            isNuisance = e.Code == RefusedException.TooOften && !server.Limits.Allows(nuisances, this);
            return Failure(e.Code, e.Message);
        }
        catch (ObjectDisposedException)
        {
            return null; // the server is stopping
        }
        catch (Exception e)
        {
            if (server.Limits.AllowsLine(e)) Log.Error($"{message.Method}: {e}");
            return Failure(RefusedException.General, e is SqliteException ? "无法保存进度，请检查磁盘空间和存档文件夹" : "服务器错误");
        }

        byte[]? Failure(int code, string text) => message.Callback is null ? null : Message.Write(message.Callback, code, [text]);
    }

    byte[]? Run(Realm realm, Message message)
    {
        var call = server.Calls.Find(message.Method);
        Refuse.If(call is null || (call.Attribute.On & service) == 0 || call.Attribute.Development && !server.Options.Development, "没有这个功能:" + message.Method);
        Refuse.Unless(call.Attribute.Anonymous || PlayerId != 0 && (roomSecret is null || server.Tickets.Admits(PlayerId, roomSecret)), NotLoggedIn);
        if (IsGame && !call.Attribute.Anonymous && realm.GetPlayer(PlayerId).IsDeleted)
        {
            // Not at the deletion itself: a client that has gone back to the login keeps its connection, but makes no such call.
            server.Left(this);
            SignOut(Accounts.DeletedText);
            return null;
        }
        AnswerLog? log = IsGame && !call.Attribute.Anonymous ? new(realm.Database, PlayerId) : null;
        if (message.Callback is not null && !call.Attribute.Repeatable && log?.Find(message.Number, message.Callback) is { } known) return known;

        if (OnNextCall is { } acknowledged)
        {
            acknowledged(realm);
            realm.AfterCommit(() => OnNextCall = null);
        }
        var value = call.Invoke(this, realm, message.Values);
        if (message.Callback is null || value == NoAnswer) return null;
        var answer = Write(message.Callback, [value]);
        realm.Flush();
        if (realm.Changed && !call.Attribute.Repeatable) log?.Add(message.Number, message.Callback, answer);
        return answer;
    }

    /// <summary>Runs before the commit, so that a message that can't be sent undoes its call.</summary>
    byte[] Write(string method, object?[] values)
    {
        var message = Message.Write(method, 0, values);
        if (IsGame && message.Length > TcpFrames.LargestFrame) throw new InvalidOperationException($"{method}: {message.Length} bytes don't fit a frame.");
        return message;
    }
}
