namespace Keepfall.Game;

/// <summary>A unit is on the ground, on a platform or in the air.</summary>
public sealed class NFCD_UnitStandType : NFCondition
{
    public enum StandType
    {
        地面,
        平台,
        在空中,
    }

    /// <summary>Largest distance from a stage's top that counts as standing, in world units.</summary>
    const float Tolerance = .3f;

    [NFReads<NFUnitInfo>(Needed = true)] public string? targetUnit;
    [NFParam] public StandType standType;

    /// <summary>Looks at the stages of the other side.</summary>
    [NFParam] public bool checkTargetTeam;

    /// <summary>A unit in the air above the ground counts as standing on it.</summary>
    [NFParam] public bool ignoreDownAir;

    public override bool GetResult()
    {
        if (InfoOf(targetUnit) is not { position: var place } info || info.unit.Live()?.team is not { } own) return false;
        if ((checkTargetTeam ? own.other : own) is not { } team) return false;
        var stage = team.CheckStage(place, Tolerance, out var bounds);
        var isGround = stage is not null && (stage == team.down || team.downs.Contains(stage));
        var isInAir = MathF.Abs(place.Y - bounds.Max.Y) > Tolerance && !(isGround && ignoreDownAir);
        return standType == (isInAir ? StandType.在空中 : isGround ? StandType.地面 : StandType.平台);
    }
}
