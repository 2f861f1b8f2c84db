using System.Collections;

namespace Keepfall.LocalServer;

/// <summary>One client's connection to the game or fight server, from its first message on.</summary>
/// <param name="send">Sends one message to the client.</param>
public sealed class Session(LocalPeers peers, Action<byte[]> send)
{
    const int Refused = 1;
    const byte Values = 0, Method = 1, Callback = 2, Error = 3, Number = 4;

    /// <summary>A handler gives this when the client is to get no reply.</summary>
    public static readonly object NoAnswer = new();

    int number;

    public LocalPeers Peers => peers;

    /// <summary>Who it is, once logged in.</summary>
    public Player? Player { get; private set; }

    /// <summary>The client showed who it is.</summary>
    public void Enter(Player player)
    {
        Player = player;
        player.Answers.Login(number);
    }

    /// <summary>Keeps what changed about the player.</summary>
    public void Save() => peers.Accounts.Save(Player!);

    /// <summary>Takes from one of the player's counters, or refuses the call when there is too little in it.</summary>
    public void Pay(string counter, int price)
    {
        if (HashtableTool.GetVal(Player!.Record, counter, 0) < price) throw new RefusedException(Refused, "数量不足");
        Gain(counter, -price);
    }

    public void Gain(string counter, int count) => Player!.Record[counter] = HashtableTool.GetVal(Player.Record, counter, 0) + count;

    /// <summary>Calls a method of the client.</summary>
    public void Push(string method, params object?[] values) => send(Write(method, 0, values));

    /// <summary>Carries out a call. A message that isn't one is logged and dropped.</summary>
    public void Receive(byte[] bytes, int start = 0)
    {
        try
        {
            using var reader = new QelStreamReader(bytes, initPos: start);
            var message = (Hashtable)reader.ReadObject()!;
            lock (peers.Turn) Answer((string)message[Method]!, message[Callback] as string, message);
        }
        catch (Exception e)
        {
            Log.Error($"a message of a client came to nothing: {e.Message}");
        }
    }

    void Answer(string method, string? callback, Hashtable message)
    {
        if (callback is not null && Player?.Answers.Find(callback) is { } known)
        {
            send(known);
            return;
        }
        number = HashtableTool.GetVal(message, Number, 0);
        var (code, value) = Carry(method, message[Values] as object?[] ?? []);
        if (callback is null || value == NoAnswer) return;
        var answer = Write(callback, code, value);
        Player?.Answers.Add(callback, answer);
        send(answer);
    }

    (int Code, object? Value) Carry(string method, object?[] arguments)
    {
        if (!peers.Calls.TryGetValue(method, out var call)) return (Refused, "没有这个功能:" + method);
        if (Player is null && !call.ForAll) return (Refused, "未登录");
        try
        {
            return (0, call.Handler(this, arguments));
        }
        catch (RefusedException e)
        {
            return (e.Code, e.Message);
        }
        catch (Exception e)
        {
            Log.Error($"{method}: {e}");
            return (Refused, "服务器错误");
        }
    }

    static byte[] Write(string method, int code, params object?[] values)
    {
        using var writer = new QelStreamWriter();
        return writer.ObjectToBytes(new Hashtable { [Method] = method, [Error] = code, [Values] = values });
    }
}
