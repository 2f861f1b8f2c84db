using System.Numerics;

namespace Keepfall.Game;

/// <summary>Creates units on behalf of a tree's unit, which may be back in its pool by then: everything needed is copied up front.</summary>
sealed class LateMaker(NFActionTree tree, byte clientId)
{
    readonly NFUnitInfo creator = tree.unit.GetInfo()!;
    readonly NFTeam? team = tree.unit.team;
    readonly int quality = tree.unit.quality, level = tree.unit.unitLevel;

    public string SkinSuffix { get; } = tree.unit.createUnitParam?.skinSuffix ?? "";

    /// <summary>Null when the unit has been made already, or can't be, which its manager logs.</summary>
    public NFUnit? Make(NFUnitType kind, string templateId, int id, int createIndex, UnitMaker.Placement at, Vector3 aim = default)
    {
        var row = UnitMaker.RowOf(kind, templateId);
        if (UnitMaker.Made(clientId, id) is not null || UnitMaker.Take(kind, templateId, SkinSuffix, at) is not { } made) return null;
        UnitMaker.Start(made, row, clientId, id, team, creator, CreateUnitParam.Create(quality, level, createIndex, 1, SkinSuffix), aim);
        NFCreateUnitEvent.Create2(creator, creator.destroyed ? null : tree, made);
        return made;
    }
}
