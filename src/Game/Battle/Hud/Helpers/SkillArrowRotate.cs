namespace Keepfall.Game;

/// <summary>Rolls a projectile's picture about its flight direction.</summary>
public sealed class SkillArrowRotate : Component
{
    /// <summary>Degrees a second.</summary>
    public float speed = 360;

    /// <summary>Unit scripts turn the rolling on and off.</summary>
    public bool state;

    [RunTime] public NFArrow? arrow;

    protected override void OnStart() => arrow = Object.FindAbove<NFArrow>() ?? Object.FindBelow<NFArrow>();

    protected override void OnFrame()
    {
        if (state && arrow.Live()?.team is { } team) Transform.Turn(new((team.type == TeamType.Left ? -speed : speed) * Time.Delta, 0, 0));
    }
}
