namespace Keepfall.Game;

/// <summary>Turns on and on, on units of the right side the other way round.</summary>
public sealed class AutoRotateFollowTeam : AutoRotate
{
    NFUnit? nFUnit;

    protected override float SpeedNow => nFUnit?.team is { type: not TeamType.Left } ? -Speed : Speed;

    protected override void OnWake() => nFUnit = Object.FindAbove<NFUnit>();
}
