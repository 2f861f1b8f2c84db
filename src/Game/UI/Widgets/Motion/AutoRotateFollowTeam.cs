namespace Keepfall.Game;

/// <summary>An <see cref="AutoRotate"/> that reverses for units that aren't on the left team.</summary>
public sealed class AutoRotateFollowTeam : AutoRotate
{
    NFUnit? nFUnit;

    protected override float SpeedNow => nFUnit?.team is { type: not TeamType.Left } ? -Speed : Speed;

    protected override void OnWake() => nFUnit = Object.FindAbove<NFUnit>();
}
