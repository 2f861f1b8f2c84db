namespace Keepfall.LocalServer;

/// <summary>A client in the server's own process. Its calls go there as bytes, like any other's, and are answered at once.</summary>
public sealed class DirectClient
{
    const byte ValuesKey = 0, MethodKey = 1, CallbackKey = 2, ErrorKey = 3, NumberKey = 4;
    const string Answers = "C_";

    readonly Action<string?, object?[]>? pushed;
    byte[] last = [];
    int number;

    /// <param name="pushed">Takes what the server sends by itself: a method, which a frame doesn't have, and its values.</param>
    public DirectClient(GameServer server, Service service = Service.Game, Action<string?, object?[]>? pushed = null)
    {
        Session = new(server, Receive, service);
        this.pushed = pushed;
    }

    public Session Session { get; }

    /// <summary>The code, 0 for success, and the answer or the reason of the refusal.</summary>
    public (int Code, object? Value) LastAnswer { get; private set; }

    /// <summary>Logs in to the game server with an account, which is new the first time.</summary>
    /// <returns>The player's id.</returns>
    public int LogIn(GameServer server, string account)
    {
        var (id, token) = (server.Transact(realm => realm.Accounts.LogIn(account, "secret", account).Id), account + "'s token");
        Ask("Auth", new Hashtable { ["uid"] = id, ["subid"] = server.Tickets.Issue(id, token), ["token"] = token });
        Ask("MLogin", id);
        return id;
    }

    /// <summary>Makes a call that nothing must speak against.</summary>
    public object? Ask(string method, params object?[] arguments)
    {
        var (code, value) = Call(method, arguments);
        return code == 0 ? value : throw new InvalidOperationException($"{method}({string.Join(", ", arguments)}): {value}");
    }

    public (int Code, object? Value) Call(string method, params object?[] arguments)
    {
        using var writer = new QelStreamWriter();
        number++;
        last = writer.ObjectToBytes(
            new Hashtable { [ValuesKey] = arguments, [MethodKey] = method, [CallbackKey] = $"{Answers}{method}{number}", [NumberKey] = number });
        return Resend();
    }

    /// <summary>Sends the last call again, as after a lost connection.</summary>
    public (int Code, object? Value) Resend()
    {
        Session.Receive(last);
        return LastAnswer;
    }

    void Receive(byte[] bytes)
    {
        using var reader = new QelStreamReader(bytes);
        var message = (Hashtable)reader.ReadObject()!;
        var (method, values) = ((string?)message[MethodKey], (object?[])message[ValuesKey]!);
        if (method?.StartsWith(Answers, StringComparison.Ordinal) == true) LastAnswer = ((int)message[ErrorKey]!, values[0]);
        else pushed?.Invoke(method, values);
    }
}
