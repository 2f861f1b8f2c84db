namespace Keepfall.Game;

/// <summary>
/// Shows one of two looks, for the side of the screen that the object faces away from: what fights on the left looks to the right. The other
/// side's art is drawn as it is seen there, so its look is turned back and the light still comes from the upper left.
/// </summary>
public sealed class SideLook : Component
{
    bool? shown;

    public SceneObject Left { get; set; } = null!;

    public SceneObject Right { get; set; } = null!;

    protected override void OnEnable() => Show();

    // Whole castles are turned after their parts were made.
    protected override void OnLateFrame() => Show();

    void Show()
    {
        var onRight = !NFCamera.FacesRight(Transform);
        if (onRight == shown) return;
        shown = onRight;
        Left.Active = !onRight;
        Right.Active = onRight;
    }
}
