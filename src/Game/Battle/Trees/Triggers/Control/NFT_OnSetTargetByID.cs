using System.Numerics;

namespace Keepfall.Game;

/// <summary>The local player aims a skill.</summary>
public sealed class NFT_OnSetTargetByID : EventTrigger<NFRole, NFSetTargetEvent>
{
    /// <summary>For trees of units that a hero has made.</summary>
    [NFParam] public bool useCreatorClick;

    [NFReads<NFUnitInfo>] public string? checkUnitName;

    /// <summary>0 stands for the normal attack.</summary>
    [NFFormula(Needed = true)] public string? skillID;

    /// <summary>Only when the unit's skill is ready.</summary>
    [NFParam] public bool checkCD;

    /// <summary>Only when the unit has the energy for it.</summary>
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
