using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// A node that both clients start alike. The client that decides for the unit sends the values that the node needs, and each client starts the
/// node when it applies the packet. A node names its values with <see cref="SetBBKeys{T}"/> when it is made ready and does its work in
/// <see cref="MyStart"/>.
/// </summary>
public abstract class NFActionSync : NFAction
{
    /// <summary>The keys of the packet: the values in the order of their names, and how many nodes the tree had gone to.</summary>
    public const byte K_BBVAL = 99, K_TreeRunCount = 95;

    const int MostValues = 255;
    const float LongestWait = 10;

    /// <summary>The client number of a unit that there isn't.</summary>
    const byte NoClient = 10;

    /// <summary>Stands for a value that keeps what it is.</summary>
    static readonly object unknown = new();
    static readonly WaitSeconds second = new(1);

    /// <summary>Without it, each client starts the node by itself.</summary>
    [NFParam] public bool needSync;

    /// <summary>Waits only so long for the other client that its definition can tell; else it goes on when this client comes to decide.</summary>
    [NFParam] public bool checkOverTime;

    readonly List<(string Name, Type Type)> bbKeys = [];

    /// <summary>The names that texts stand for. They stay the same for all trees of a definition.</summary>
    readonly Dictionary<string, List<string>> keyToSetableNeedPDic = [];

    /// <summary>The packets that are being applied.</summary>
    readonly HashSet<int> hashSerialNumber = [];
    float overTimeAt = float.PositiveInfinity;
    Routine? checkChangeTeamTask;

    public override bool? OverTime => overTimeAt <= QelFixedUpdateManager.time;

    bool Decides => unit.IsMyClient() && ZUserData.instance is not { isQuickly: true };

    public override void Init(NFUnit unit, NFActionInfo? info, NFActionTree? tree)
    {
        base.Init(unit, info, tree);
        bbKeys.Clear();
    }

    public sealed override void Arrive(object? para)
    {
        if (!needSync || unit.IsMyClient()) PerSync(para);
        MyStartSync(para);
    }

    public sealed override bool CaughtUp()
    {
        MyStartSync();
        return true;
    }

    /// <summary>The node's work. All values are in place.</summary>
    public override void MyStart() { }

    public override void MyStop()
    {
        overTimeAt = float.PositiveInfinity;
        checkChangeTeamTask?.Stop();
        base.MyStop();
    }

    /// <summary>Puts the tree here and starts the node with the values that were sent. A packet that doesn't fit is noted and dropped.</summary>
    public void Recive(Hashtable data, int syncId)
    {
        // Two packets can come within one step. The nodes that follow the first must run before the second takes the tree away.
        if (tree is { Active: true, currentAction: NFActionSync { Active: false } } && !unit.IsMyClient()) tree.CheckOnce();
        // The nodes of a tree that has stopped may belong to another one by now.
        if (!tree.Active || !hashSerialNumber.Add(syncId)) return;
        try
        {
            if (ReadValues(data) is not { } values) return;
            // Ways that wait for its end would be open otherwise.
            if (!Active) base.MyStart();
            TakeTree(data.GetVal(K_TreeRunCount, 0));
            checkChangeTeamTask?.Stop();
            for (var i = 0; i < values.Length; i++) WriteValue(i, values);
            MyStart();
        }
        catch (Exception e)
        {
            tree.LogError(e);
        }
        finally
        {
            hashSerialNumber.Remove(syncId);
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

    /// <summary>Before the values are read, on the client that decides.</summary>
    /// <param name="arg">What the transition to the node brings along.</param>
    protected virtual void PerSync(object? arg) { }

    /// <summary>
    /// Adds a value of the tree to the packet. For a formula these are the values it is made of. A name that the tree doesn't have yet is put on
    /// its blackboard.
    /// </summary>
    protected void SetBBKeys<T>(string? text)
    {
        if (text.IsNullOrEmpty()) return;
        if (!keyToSetableNeedPDic.TryGetValue(text, out var names))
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
            // On the fight: the unit may be switched off, with the shot that it hangs on.
            checkChangeTeamTask = unit.Life.RunFrames(unit.Runner, WaitToDecide(arg));
        }
    }

    /// <summary>Takes over from a silent client, or goes on where a catch-up has left the tree.</summary>
    IEnumerator WaitToDecide(object? arg)
    {
        do yield return second;
        while (!Decides);
        PerSync(arg);
        SendSyncData();
    }

    void SendSyncData()
    {
        if (unit.GetInfo() is { sendDestroyed: true } && tree.DestroyPassed(false)) return;
        var values = bbKeys.ConvertAll(key => NFSerialized.Serialize(tree.GetObjP(key.Name, noSec: true) ?? EmptyOf(key.Type)));
        NFFightSync.current?.AddActionSync(new() { [K_BBVAL] = values.ToArray(), [K_TreeRunCount] = tree.changeActionCount }, this);
    }

    /// <summary>What is sent for a value that isn't there. Of objects in the scene there is nothing empty.</summary>
    static object? EmptyOf(Type type) => type == typeof(string) ? ""
        : type == typeof(NFUnitInfo) ? new NFUnitInfo { clientId = NoClient }
        : type.IsAssignableTo(typeof(Component)) || type == typeof(NFActionTree) || type == typeof(NFSkillInfo) ? null
        : QelCreater.CreateInstance(type);

    /// <summary>Null when one of the values is of the wrong kind, or their number is wrong.</summary>
    object?[]? ReadValues(Hashtable data)
    {
        var sent = data.GetVal<object?[]>(K_BBVAL);
        if (sent?.Length != bbKeys.Count)
        {
            LogFault($"{sent?.Length}/{bbKeys.Count}", data, "");
            return null;
        }
        var values = new object?[sent.Length];
        for (var i = 0; i < values.Length; i++)
        {
            try
            {
                values[i] = NFSerialized.UnSerialize(sent[i], bbKeys[i].Type);
            }
            catch (Exception e)
            {
                LogFault($"{bbKeys[i].Name},{bbKeys[i].Type.Name}", sent[i], e);
                if (e is not UnknownUnitException) return null;
                values[i] = unknown;
            }
        }
        return values;
    }

    void WriteValue(int index, object?[] values)
    {
        if (values[index] == unknown) return;
        try
        {
            tree.SetObjP(bbKeys[index].Name, values[index]);
        }
        catch (Exception e)
        {
            LogFault($"{bbKeys[index].Name},{bbKeys[index].Type.Name}", values[index], e);
        }
    }

    void LogFault(string what, object? value, object error) =>
        Log.Error($"同步数据出错:{unit.Name}:{tree.name}:{id}-----{what},\r\n{HashtableTool.ToJson(value, 0)}\r\n{error}");
}
