using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.Loader;

namespace Keepfall.Game.Tests;

/// <summary>
/// One of two clients that play a fight in one process. The game has one world, so each client is a copy of the whole game; the two have no
/// object in common and exchange what they say to the fight server, as bytes. The unit is decided by client 0.
/// </summary>
public sealed class FightClient : BattleTest
{
    readonly ConcurrentQueue<byte[]> sent = [];
    readonly ScriptedServer server;
    readonly QelNetManager connection;
    readonly NFActionTree tree;

    public FightClient(byte clientId, string lines, float power)
    {
        Fight.clientId = clientId;
        var home = new SceneObject("hub");
        var proto = home.Add<VNETProtocol>();
        server = home.Add<ScriptedServer>();
        connection = home.Add(new QelNetManager { client = server, proto = proto });
        home.Add(new VServer { manager = connection, fightServer = connection });
        server.Answer = (method, values) =>
        {
            using var writer = new QelStreamWriter();
            if (method == "ES") sent.Enqueue(writer.ObjectToBytes(values));
            return null;
        };
        Frame();
        connection.Connect2("server", 1, -1);
        Frame();
        tree = Build(lines);
        tree.SetP("power", power);
        tree.MyStart();
    }

    public int Node => tree.currentAction!.id;

    public int Switches => tree.changeActionCount;

    /// <summary>With what each sync node of the tree was started, in turn.</summary>
    public string Starts => string.Join(' ', tree.actions.Values.OfType<SyncProbe>().OrderBy(node => node.id).Select(node => string.Join(',', node.Starts)));

    public bool UnitIsGone => !Unit.Active;

    public string Faults => string.Join('\n', Errors);

    public static dynamic Open(byte clientId, string lines, float power) =>
        Activator.CreateInstance(GameCopy.Both[clientId].GetType(typeof(FightClient).FullName!)!, clientId, lines, power)!;

    /// <summary>Runs one frame and gives what was said to the fight server.</summary>
    public byte[][] Frame()
    {
        World.RunFrame(.04);
        SpinWait.SpinUntil(() => connection.AllSent, 60_000);
        byte[][] all = [.. sent];
        sent.Clear();
        return all;
    }

    public void DestroyUnit() => Unit.MyDestroySync(NFDestroyEvent.Create(new(), null, Unit.GetInfo()));

    /// <summary>As a script does it that runs on both clients.</summary>
    public void EndUnitHere() => Unit.MyDestroy(NFDestroyEvent.Create(new(), null, Unit.GetInfo()));

    /// <summary>Gets what the other client said.</summary>
    public void Hear(byte[] bytes)
    {
        using var reader = new QelStreamReader(bytes);
        server.Say("ES", 0, (object?[])reader.ReadObject()!);
    }

    sealed class GameCopy : AssemblyLoadContext
    {
        public static readonly Assembly[] Both = [Make(), Make()];

        static Assembly Make() => new GameCopy().LoadFromAssemblyName(typeof(FightClient).Assembly.GetName());

        protected override Assembly? Load(AssemblyName assemblyName) =>
            assemblyName.Name!.StartsWith("Keepfall") ? LoadFromAssemblyPath(Path.Combine(AppContext.BaseDirectory, assemblyName.Name + ".dll")) : null;
    }
}
