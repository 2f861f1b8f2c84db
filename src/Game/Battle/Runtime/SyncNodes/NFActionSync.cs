using System.Buffers;
using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// A node that both clients start with the same values. The unit's owning client sends them, and each client starts the node when it applies the
/// packet. Subclasses declare the values with <see cref="SetBBKeys{T}"/> in <c>Init</c> and do their work in <see cref="MyStart"/>.
/// </summary>
public abstract class NFActionSync : NFAction
{
    /// <summary>Packet keys: the values in declaration order, and the tree's transition count.</summary>
    public const byte K_BBVAL = 99, K_TreeRunCount = 95;

    const int MostValues = 255;
    const float LongestWait = 10;

    /// <summary>Seconds that a destroyed unit waits for a packet: longer than a connection is usually lost.</summary>
    const float LongestDeath = 20;

    /// <summary>Client id that encodes a null unit.</summary>
    const byte NoClient = 10;

    /// <summary>Marks a received value that couldn't be resolved; the local value is kept.</summary>
    static readonly object unknown = new();
    static readonly WaitSeconds second = new(1);

    /// <summary>When false, each client starts the node by itself, without a packet.</summary>
    [NFParam] public bool needSync;

    /// <summary>
    /// The wait for the packet times out, for &lt;OverTime&gt; transitions. When false, the node waits until this client takes over the unit.
    /// </summary>
    [NFParam] public bool checkOverTime;

    readonly List<(string Name, Type Type)> bbKeys = [];

    /// <summary>Cache of the writable variable names in each formula.</summary>
    readonly Dictionary<string, List<string>> keyToSetableNeedPDic = [];

    /// <summary>Ids of the packets being applied; guards against re-entry.</summary>
    static readonly HashSet<int> hashSerialNumber = [];
    float overTimeAt = float.PositiveInfinity;
    Routine? checkChangeTeamTask;

    /// <summary>The tree has come to this node, and the packet that starts it hasn't arrived yet.</summary>
    internal bool awaitsPacket { get; private set; }

    /// <summary>What the transition to this node brought along.</summary>
    object? payload;

    /// <summary>
    /// True when this client sent the values since its last start, so it knows every unit in them. Values from the other client, or from before a
    /// restart, may name projectiles that were never created here.
    /// </summary>
    protected bool HasOwnValues { get; private set; } = true;

    public override bool? OverTime => overTimeAt <= QelFixedUpdateManager.time;

    bool Decides => unit.IsMyClient() && ZUserData.instance is not { isQuickly: true };

    public override void Init(NFUnit unit, NFActionInfo? info, NFActionTree? tree)
    {
        base.Init(unit, info, tree);
        bbKeys.Clear();
    }

    public sealed override void Arrive(object? para)
    {
        (awaitsPacket, payload) = (needSync, para);
        if (!needSync || unit.IsMyClient()) PerSync(para);
        MyStartSync(para);
    }

    /// <summary>Nothing was sent while catching up. This client may decide for the unit only now, so it also chooses the values anew.</summary>
    public sealed override bool CaughtUp()
    {
        if (!awaitsPacket) return false;
        Arrive(payload);
        return true;
    }

    /// <summary>Subclass hook for the node's work, called once the synchronised values are written.</summary>
    public override void MyStart() { }

    public override void MyStop()
    {
        overTimeAt = float.PositiveInfinity;
        checkChangeTeamTask?.Stop();
        (awaitsPacket, payload) = (false, null);
        base.MyStop();
    }

    /// <summary>Jumps the tree to this node and starts it with the received values. A malformed packet is logged and dropped.</summary>
    public void Recive(Hashtable data, int syncId, bool isOwn = true)
    {
        // Two packets can arrive in one step. The nodes that follow the first must run before the second makes the tree jump.
        if (tree is { Active: true, currentAction: NFActionSync { Active: false } } && !unit.IsMyClient()) tree.CheckOnce();
        // A stopped tree's nodes are pooled, and may belong to another tree by now.
        if (!tree.Active || !hashSerialNumber.Add(syncId)) return;
        var values = ArrayPool<object?>.Shared.Rent(bbKeys.Count);
        try
        {
            if (!ReadValues(data, values)) return;
            HasOwnValues = isOwn;
            // Activate first, or the transitions that wait for this node's end would pass at once.
            if (!Active) base.MyStart();
            TakeTree(data.GetVal(K_TreeRunCount, 0));
            checkChangeTeamTask?.Stop();
            awaitsPacket = false;
            for (var i = 0; i < bbKeys.Count; i++) WriteValue(i, values[i], data);
            MyStart();
        }
        catch (Exception e)
        {
            tree.LogError(e);
        }
        finally
        {
            ArrayPool<object?>.Shared.Return(values, clearArray: true);
            hashSerialNumber.Remove(syncId);
            HasOwnValues = true;
        }
    }

    /// <summary>Whether a packet is about a unit that this client has yet to make, such as a later shot of a volley.</summary>
    internal bool NamesComingUnit(Hashtable data)
    {
        if (data[K_BBVAL] is not object?[] sent) return false;
        for (var i = 0; i < sent.Length && i < bbKeys.Count; i++)
        {
            if (bbKeys[i].Type != typeof(NFUnitInfo) || sent[i] is not (object?[] and [byte client and not NoClient, int number])) continue;
            if (NFUnit.GetUnit(client, number) is null or { preCreate: true }) return true;
        }
        return false;
    }

    /// <summary>Subclass hook, called before the values are read: on the owning client, or on both without <see cref="needSync"/>.</summary>
    /// <param name="arg">The transition's payload.</param>
    protected virtual void PerSync(object? arg) { }

    /// <summary>Adds a tree value to the packet; for a formula, its writable variables. An unknown name is created on the blackboard.</summary>
    protected void SetBBKeys<T>(string? text)
    {
        if (text.IsNullOrEmpty()) return;
        if (!keyToSetableNeedPDic.TryGetValue(text, out var names) || !TreeHasAll(names))
            keyToSetableNeedPDic[text] = names = tree.GetAllSetableNeedPropertys(tree.GetExpression(text).needPropertys);
        foreach (var name in names) AddKey(name, typeof(T));
        if (names.Count > 0) return;
        AddKey(text, typeof(T));
        tree.CreateP<T>(text);
    }

    /// <summary>For a type that is only known at run time. Only a number can be a formula.</summary>
    protected void SetBBKeys(string? text, Type type)
    {
        if (type == typeof(float)) SetBBKeys<float>(text);
        if (type == typeof(float) || text.IsNullOrEmpty()) return;
        AddKey(text, type);
        tree.CreateP(text, type);
    }

    /// <summary>A pooled node may have cached names from the blackboard of another tree.</summary>
    bool TreeHasAll(List<string> names)
    {
        foreach (var name in names)
            if (!tree.CanSet(name)) return false;
        return true;
    }

    void AddKey(string name, Type type)
    {
        if (bbKeys.Count == MostValues) throw new QelException("同步属性数量超出!");
        bbKeys.Add((name, type));
    }

    void MyStartSync(object? arg = null)
    {
        if (!Active) base.MyStart();
        if (!needSync) MyStart();
        else if (Decides) SendSyncData();
        else if (checkOverTime && !unit.IsMyClient()) overTimeAt = QelFixedUpdateManager.time + LongestWait;
        else
        {
            checkChangeTeamTask?.Stop();
            // Runs on the fight: the unit's object may be deactivated along with the projectile that it is attached to.
            checkChangeTeamTask = unit.Life.RunFrames(unit.Runner, WaitToDecide(arg));
        }
    }

    /// <summary>Sends the packet once this client owns the unit: the other client fell silent, or a catch-up has ended.</summary>
    IEnumerator WaitToDecide(object? arg)
    {
        var since = QelFixedUpdateManager.time;
        do yield return second;
        while (!Decides && (tree.DestroyPassed(false) || QelFixedUpdateManager.time - since <= LongestDeath));
        if (!Decides)
        {
            // At its owner the unit has died in another way, without this. Here it would stay for ever, perhaps in view.
            tree.MyStop();
            yield break;
        }
        PerSync(arg);
        SendSyncData();
    }

    void SendSyncData()
    {
        if (unit.GetInfo() is { sendDestroyed: true } && tree.DestroyPassed(false)) return;
        var values = bbKeys.ConvertAll(key => NFSerialized.Serialize(tree.GetObjP(key.Name, noSec: true) ?? EmptyOf(key.Type)));
        NFFightSync.current?.AddActionSync(new() { [K_BBVAL] = values.ToArray(), [K_TreeRunCount] = tree.changeActionCount }, this);
    }

    /// <summary>The placeholder sent for a null value. Components, trees and skills stay null.</summary>
    static object? EmptyOf(Type type) => type == typeof(string) ? ""
        : type == typeof(NFUnitInfo) ? new NFUnitInfo { clientId = NoClient }
        : type.IsAssignableTo(typeof(Component)) || type == typeof(NFActionTree) || type == typeof(NFSkillInfo) ? null
        : QelCreater.CreateInstance(type);

    /// <summary>False when one of the values is of the wrong kind, or their number is wrong.</summary>
    bool ReadValues(Hashtable data, object?[] values)
    {
        var sent = data.GetVal<object?[]>(K_BBVAL);
        if (sent?.Length != bbKeys.Count)
        {
            LogFault($"{sent?.Length}/{bbKeys.Count}", null, data, "");
            return false;
        }
        for (var i = 0; i < sent.Length; i++)
        {
            try
            {
                values[i] = NFSerialized.UnSerialize(sent[i], bbKeys[i].Type);
            }
            catch (Exception e)
            {
                LogFault($"{bbKeys[i].Name},{bbKeys[i].Type.Name}", sent[i], data, e);
                if (e is not UnknownUnitException) return false;
                values[i] = unknown;
            }
        }
        return true;
    }

    void WriteValue(int index, object? value, Hashtable data)
    {
        if (value == unknown) return;
        try
        {
            tree.SetObjP(bbKeys[index].Name, value);
        }
        catch (Exception e)
        {
            LogFault($"{bbKeys[index].Name},{bbKeys[index].Type.Name}", value, data, e);
        }
    }

    void LogFault(string what, object? value, Hashtable data, object error) => NFFightSync.LogFault(
        $"同步数据出错:{unit.Name}:{tree.name}:{id}-----{what},\r\n{HashtableTool.ToJson(value, 0)}"
        + $"\r\n-----------------{HashtableTool.ToJson(data[K_BBVAL], 0)}\r\n{error}");
}
