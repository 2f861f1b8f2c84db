using System.Collections;
using System.Reflection;

namespace Keepfall.Game;

/// <summary>
/// The keys of the messages exchanged with servers, and the handlers of pushes. A subclass registers its handlers in its constructor
/// with <see cref="On{T}"/>; they get the message's values as parameters.
/// </summary>
public class QelProtocol : Component
{
    readonly Dictionary<string, (Action<object?[]> Call, MethodInfo Method)> handlers = [];

    public QelProtocol()
    {
        On<object?>(SyncCallBack);
        On<int, object?>(ES);
        On<object?>(ES2);
    }

    /// <summary>Each frame-sync message.</summary>
    public event QelEvent<Hashtable>? OnSyncCallBack;

    /// <summary>Each batch of fight events of the other client.</summary>
    public event QelEvent<object?>? OnEventSyncCallBack;

    // The keys below are boxed once, because the keys of a Hashtable are objects.

    /// <summary>The call's arguments, or the values of a reply or push.</summary>
    public object parameters { get; } = (byte)0;

    /// <summary>The method; in a reply the callback id of the call.</summary>
    public object method { get; } = (byte)1;

    /// <summary>The callback id, when the caller wants an answer.</summary>
    public object callback { get; } = (byte)2;

    /// <summary>The error code of a reply; 0 is success.</summary>
    public object error { get; } = (byte)3;

    /// <summary>The call's running number.</summary>
    public object timestamp { get; } = (byte)4;

    /// <summary>The handler of messages without a method.</summary>
    public string defaultMrthod => nameof(SyncCallBack);

    /// <summary>Calls the handler of a push; false when there is none of that name.</summary>
    public bool Push(string name, object?[]? values)
    {
        if (!handlers.TryGetValue(name, out var handler)) return false;
        handler.Call(values ?? []);
        return true;
    }

    /// <summary>The parameters that the handler of a push takes, for messages.</summary>
    public string SignatureOf(string name) => $"{handlers.GetValueOrDefault(name).Method}";

    /// <summary>Handles a push, by the handler's own name unless another is given.</summary>
    protected void On<T>(Action<T> handler, string? name = null) => Add(handler, name, values =>
    {
        if (values.Length == 0 && typeof(T) == typeof(object)) values = [null];
        Expect(values, 1);
        handler(Value<T>(values, 0));
    });

    /// <summary>Handles a push whose values are ignored.</summary>
    protected void On(Action handler, string? name = null) => Add(handler, name, _ => handler());

    /// <summary>Handles a push whose value is a list of tables.</summary>
    protected void OnRows(Action<List<Hashtable>> handler) => On<object?[]>(rows => handler(HashtableTool.ToList<Hashtable>(rows)!), handler.Method.Name);

    protected void On<T1, T2>(Action<T1, T2> handler) => Add(handler, null, values =>
    {
        Expect(values, 2);
        handler(Value<T1>(values, 0), Value<T2>(values, 1));
    });

    void Add(Delegate handler, string? name, Action<object?[]> call) => handlers.Add(name ?? handler.Method.Name, (call, handler.Method));

    void SyncCallBack(object? data)
    {
        if (ZUserData.instance is { isQuickly: true } or { isAllEnemyIsAI: true }) return;
        if (data is not null) OnSyncCallBack?.Invoke(data as Hashtable ?? ByIndex((object?[])data));
    }

    void ES(int roomID, object? ht)
    {
        if (ZUserData.instance is { isQuickly: true })
        {
            if (ht is object?[] or Hashtable) NFFightQuickly.saveDatas.AddRange((ht as object?[] ?? [ht]).OfType<Hashtable>());
            else Log.Error("ReciveEvent Error Type:" + ht);
            return;
        }
        if (ZUserData.instance is { isAllEnemyIsAI: true }) return;
        try
        {
            OnEventSyncCallBack?.Invoke(ht);
        }
        catch (Exception e)
        {
            Log.Error("ES调用失败:" + e);
        }
    }

    /// <summary>A batch of recorded messages, each serialized by itself.</summary>
    void ES2(object? data)
    {
        foreach (var fightEvent in NFFightQuickly.Unpack((IEnumerable)data!))
        {
            // While the player catches up with a running fight, new events must queue behind the earlier ones.
            if (ZUserData.instance is { isQuickly: true }) NFFightQuickly.saveDatas.Add(fightEvent);
            else NFFightSave.current?.saveDatas.Enqueue(fightEvent);
        }
    }

    static Hashtable ByIndex(object?[] values)
    {
        var table = new Hashtable(values.Length);
        for (var i = 0; i < values.Length; i++) table[i] = values[i];
        return table;
    }

    static void Expect(object?[] values, int count)
    {
        if (values.Length != count) throw new InvalidDataException($"{values.Length} values where {count} belong");
    }

    /// <summary>A missing value is an error, except for a parameter of type object.</summary>
    static T Value<T>(object?[] values, int place) => ValueConversion.TryConvert<T>(values[place], out var value) || typeof(T) == typeof(object)
        ? value!
        : throw new InvalidDataException($"Value {place + 1} is {values[place] ?? "missing"}, not {typeof(T).Name}");
}
