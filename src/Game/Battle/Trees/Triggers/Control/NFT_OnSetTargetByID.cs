using System.Numerics;

namespace Keepfall.Game;

/// <summary>The local player aims a skill.</summary>
public sealed class NFT_OnSetTargetByID : EventTrigger<NFRole, NFSetTargetEvent>
{
    /// <summary>Listens to the hero that created the tree's unit.</summary>
    [NFParam] public bool useCreatorClick;

    /// <summary>The hero to listen to otherwise; defaults to the tree's own unit.</summary>
    [NFReads<NFUnitInfo>] public string? checkUnitName;

    /// <summary>The id of the aimed skill; 0 for the normal attack.</summary>
    [NFFormula(Needed = true)] public string? skillID;

    /// <summary>Ignores the aim while the unit's skill cools down. Needs a plain number as <see cref="skillID"/>.</summary>
    [NFParam] public bool checkCD;

    /// <summary>Ignores the aim while the unit lacks the energy for the skill. Needs a plain number as <see cref="skillID"/>.</summary>
    [NFParam] public bool checkEnergy;

    [NFWrites<Vector3>] public string? targetPosName;
    [NFWrites<NFUnitInfo>] public string? nfRoleName;

    protected override NFRole? FindSource() => useCreatorClick ? unit.createrRole?.unit.Live() as NFRole
        : NFController.HeroOf(InfoOf(checkUnitName)) is { } hero && hero.IsMyClient() ? hero : null;

    protected override void Listen(NFRole source) => source._onSetTarget += Handler;

    protected override void Unlisten(NFRole source) => source._onSetTarget -= Handler;

    protected override bool Concerns(NFSetTargetEvent aim)
    {
        if (skillID.IsNullOrEmpty() || (int)tree.GetExpressionVal(skillID) != aim.skillID) return false;
        if (!(checkCD || checkEnergy) || !int.TryParse(skillID, out var id) || unit.skillInfos.Find(skill => skill.id == id) is not { } skill) return true;
        return !(checkCD && skill.nowCdTime >= QelFixedUpdateManager.time) && !(checkEnergy && unit.energy < skill.cost);
    }

    protected override void Write(NFSetTargetEvent aim)
    {
        SetDataToBBTree(targetPosName, aim.targetPos.WithZ());
        SetDataToBBTree(nfRoleName, aim.nfRoleInfo);
    }
}
