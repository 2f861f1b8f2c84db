namespace Keepfall.Game;

/// <summary>Rolls a projectile's picture about its flight while a unit script switches it on.</summary>
public sealed class SkillArrowRotate : Component
{
    /// <summary>Degrees a second.</summary>
    public float speed = 360;

    public bool state;

    [RunTime] public NFArrow? arrow;

    protected override void OnStart() => arrow = Object.FindAbove<NFArrow>() ?? Object.FindBelow<NFArrow>();

    protected override void OnFrame()
    {
        if (state && arrow.Live()?.team is { } team) Transform.Turn(new((team.type == TeamType.Left ? -speed : speed) * Time.Delta, 0, 0));
    }
}
