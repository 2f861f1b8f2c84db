using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// Finds the overlaps of all registered colliders once a step, and only then raises their contact events. Two colliders touch when each one's
/// filter accepts the other's layer; see <see cref="GetMaskLayers"/>.
/// </summary>
public sealed class NFPhysic2D : QelSingleton<NFPhysic2D>
{
    const int MAX_CHECK_LEN = 200;

    /// <summary>A layer's name is a side letter followed by a unit kind.</summary>
    const string Sides = "LRM";

    static readonly string[] kinds = ["Stage", "Role", "Arrow", "Servant", "RangeItem"];

    /// <summary>The layers of each side's kinds, one side after the other.</summary>
    static readonly int[] layers = [.. from side in Sides from kind in kinds select Layers.Number(side + kind)];

    static readonly Dictionary<(TeamType, string, string), (uint Mask, bool AllIgnore)> dataToFilterDic = [];
    static readonly Shape[] result = Scratch.Of<Shape>(MAX_CHECK_LEN);
    static int lastNode;

    /// <summary>In registration order. An entry is stale when its number differs from the collider's <c>node</c>.</summary>
    readonly List<(NFCollider Collider, int Node)> _allCollider = [];

    QelRoutine? coro;

    /// <summary>Registers a collider for overlap checks from the next step on.</summary>
    public static void AddCollider(NFCollider coll) => current?._allCollider.Add((coll, coll.node = ++lastNode));

    public static void DelCollider(NFCollider coll) => coll.node = 0;

    /// <summary>The layer on which a side's units of a kind are.</summary>
    public static int LayerOf(TeamType side, NFColliderUnit unit) =>
        LayerOf(side, unit switch { NFStage => 0, NFRole or NFEnemy => 1, NFArrow => 2, NFServant => 3, _ => 4 });

    /// <summary>The layer of a side's projectiles, as a mask.</summary>
    public static uint ArrowMask(TeamType side) => 1u << LayerOf(side, kind: 2);

    /// <summary>The layers that a unit of a side can touch.</summary>
    /// <param name="ignoremy">A flag for each kind of unit on its own side: stages, heroes, projectiles, servants, areas. 1 ignores it.</param>
    /// <param name="ignoreother">The same for the two other sides.</param>
    public static uint GetMaskLayers(TeamType teamType, string ignoremy, string ignoreother, out bool allIgnore)
    {
        var data = (teamType, ignoremy, ignoreother);
        if (!dataToFilterDic.TryGetValue(data, out var filter)) dataToFilterDic[data] = filter = ReadFilter(teamType, ignoremy, ignoreother);
        allIgnore = filter.AllIgnore;
        return filter.Mask;
    }

    /// <summary>The mask of layers named by side and kind, such as "LStage" or "MRangeItem".</summary>
    public static uint GetMask(params IEnumerable<string> layerNames) => Layers.Mask([.. layerNames.Select(Layers.Number)]);

    /// <summary>One entry for each shape in the circle; null where the shape belongs to no active unit.</summary>
    public static NFCollider?[] GetNearColliders(Vector3 position, float distance, uint filter)
    {
        var near = new NFCollider?[Contacts.InCircle(position.XY(), distance, filter, result)];
        for (var i = 0; i < near.Length; i++)
            if (NFCollider.CollToNFColl.GetValueOrDefault(result[i]) is { Active: true } collider) near[i] = collider;
        return near;
    }

    public void MyStart() => coro ??= this.StartQelTask(MyTask());

    public void MyStop()
    {
        this.StopQelTask(coro);
        coro = null;
    }

    /// <summary>Adds the colliders that overlap <paramref name="coll"/> now to the set.</summary>
    /// <param name="ignoreTargetFilter">Includes colliders whose filter ignores it.</param>
    public static void CheckCollider(NFCollider coll, HashSet<NFCollider> outColliderHs, bool ignoreTargetFilter = false)
    {
        if (!coll.Object.Active) return;
        var layer = Layers.Mask(coll.Object.Layer);
        foreach (var shape in coll.colls)
        {
            foreach (var found in result.AsSpan(0, Contacts.Of(shape, coll.filter, result)))
            {
                if (!NFCollider.CollToNFColl.TryGetValue(found, out var other) || other == coll || !other.Active) continue;
                if (ignoreTargetFilter || coll.ignoreTargetFilter || (other.filter & layer) != 0) outColliderHs.Add(other);
            }
        }
    }

    static int LayerOf(TeamType side, int kind) => layers[(int)side * kinds.Length + kind];

    static (uint Mask, bool AllIgnore) ReadFilter(TeamType teamType, string ignoremy, string ignoreother)
    {
        var (my, other) = (ZMethodTool.Split(ignoremy, ',', 0), ZMethodTool.Split(ignoreother, ',', 0));
        if (my.Length < kinds.Length || other.Length < kinds.Length) throw new QelException($"数据错误:  {ignoremy}  {ignoreother}");
        var ignored = (from side in Enum.GetValues<TeamType>() from kind in Enumerable.Range(0, kinds.Length)
            where (side == teamType ? my : other)[kind] != 0 select LayerOf(side, kind)).ToArray();
        return (~Layers.Mask(ignored), ignored.Length == layers.Length);
    }

    IEnumerator MyTask()
    {
        while (true)
        {
            yield return null;
            _allCollider.RemoveAll(static entry => entry.Collider.node != entry.Node || !entry.Collider.IsLive() || !entry.Collider.Active);
            foreach (var (collider, _) in _allCollider)
            {
                collider.currnetColliders.Clear();
                CheckCollider(collider, collider.currnetColliders);
            }
            // Colliders that handlers add during the loop have no overlaps yet.
            var count = _allCollider.Count;
            for (var i = 0; i < count; i++) RaiseContacts(_allCollider[i].Collider);
        }
    }

    static void RaiseContacts(NFCollider collider)
    {
        try
        {
            collider.PhysicTriggerOnce(each: false);
        }
        catch (Exception e)
        {
            Log.Error(collider, e);
        }
    }
}
