using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Takes units of any kind from their pools for the nodes that create or shoot them.</summary>
public static class UnitMaker
{
    /// <summary>Where a new unit goes; see <see cref="NFUnitManager{T, M}.GetUnit2"/>.</summary>
    public readonly record struct Placement(
        Transform? Parent = null, Vector3? Position = null, Vector3? LocalPosition = null, float? Scale = null, Vector3? Facing = null,
        Vector3? LocalAngles = null);

    /// <summary>Throws for an id without a row. Read it before taking the unit, so that a failure leaves nothing in the scene.</summary>
    public static Hashtable RowOf(NFUnitType kind, string templateId) => GamePara.GetNFConfig(
        kind switch
        {
            NFUnitType.Arrows => NFAssetType.Arrows,
            NFUnitType.Buffs => NFAssetType.Buffs,
            NFUnitType.Rangeitems => NFAssetType.Rangeitems,
            NFUnitType.Servants => NFAssetType.Servants,
            _ => NFAssetType.Stages,
        },
        templateId)!;

    /// <summary>
    /// The unit with that id, if it has been made, also if it is gone. While the clients don't hear each other, both may start the node that makes it.
    /// </summary>
    public static NFUnitInfo? Made(byte clientId, int id) => NFUnit.GetUnit(clientId, id) is { preCreate: false } record ? record : null;

    /// <summary>Returns a unit that is positioned but neither initialised nor started. Null on failure, which the manager logs.</summary>
    public static NFUnit? Take(NFUnitType kind, string templateId, string skinSuffix, Placement at)
    {
        return kind switch
        {
            NFUnitType.Arrows => From(NFArrowManager.current),
            NFUnitType.Buffs => From(NFBuffManager.current),
            NFUnitType.Rangeitems => From(NFRangeItemManager.current),
            // Monsters have their rows among those of the servants.
            NFUnitType.Servants when RowOf(kind, templateId).GetVal("asrole", 0) == 1 => From(NFEnemyManager.current),
            NFUnitType.Servants => From(NFServantManager.current),
            NFUnitType.Stages => From(NFStageManager.current),
            _ => null,
        };

        T? From<T, M>(NFUnitManager<T, M>? manager) where T : NFUnit where M : NFUnitManager<T, M> =>
            manager?.GetUnit2(templateId, skinSuffix, at.Parent, at.Position, at.LocalPosition, at.Scale, at.Facing, at.LocalAngles);
    }

    /// <summary>Initialises and starts a unit that isn't a buff.</summary>
    /// <param name="aim">Only projectiles use it.</param>
    public static void Start(NFUnit made, Hashtable row, byte clientId, int id, NFTeam? team, NFUnitInfo? creator, CreateUnitParam param, Vector3 aim = default)
    {
        made.Init(row);
        if (made is NFArrow arrow) arrow.MyStart(clientId, id, team, creator, aim.X, aim.Y, aim.Z, param);
        else made.MyStart(clientId, id, team, creator, param);
    }

    /// <summary>Writes the new unit's record under a key, if one is given, and raises the creator's creation events.</summary>
    public static void Report(NFActionTree tree, NFUnit made, string? key)
    {
        if (!key.IsNullOrEmpty()) tree.SetP(key, made.GetInfo());
        NFCreateUnitEvent.Create(tree.unit, tree, made);
    }
}
