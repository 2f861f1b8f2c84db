namespace Keepfall.Game;

/// <summary>
/// Shows the look for the left (blue) or the right (red) side of the screen. The side follows from the facing: what fights on the left
/// faces right. The right look is drawn as it is seen there and turned back in its template, so the light stays at the upper left.
/// </summary>
public sealed class SideLook : Component
{
    bool? shown;
    NFUnit? unit;

    /// <summary>Goes by the team of the unit above instead, for units that turn round or change sides.</summary>
    public bool ByTeam { get; set; }

    public SceneObject Left { get; set; } = null!;

    public SceneObject Right { get; set; } = null!;

    /// <summary>By the unit's team if there is one, else by the facing.</summary>
    public static bool IsOnRight(NFUnit? unit, Transform look) => unit?.team is { type: not TeamType.Middle } team
        ? team.type == TeamType.Right != (NFCamera.current?.revertImage ?? false)
        : !NFCamera.FacesRight(look);

    protected override void OnWake() => unit = ByTeam ? Object.FindAbove<NFUnit>() : null;

    protected override void OnEnable() => Show();

    // Whole castles are turned after their parts were made.
    protected override void OnLateFrame() => Show();

    internal void Show()
    {
        var onRight = IsOnRight(unit, Transform);
        if (onRight == shown) return;
        shown = onRight;
        Left.Active = !onRight;
        Right.Active = onRight;
    }
}
