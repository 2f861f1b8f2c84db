using System.Numerics;

namespace Keepfall.Game;

/// <summary>A spotlight that closes in on its target and then follows it. It is off while the target is inactive.</summary>
public sealed class HoleController : Component
{
    const float CloseTime = .3f;
    static readonly Vector2 wide = new(4000), narrow = new(400);

    /// <summary>World units a second.</summary>
    public float moveSpeed = 10;

    public SceneObject? enableTarget;

    /// <summary>The lit area; the dark panels are anchored to its edges.</summary>
    public UiRect holeImage = null!;
    public CanvasGroup canvasGroup = null!;

    bool show;

    protected override void OnWake() => holeImage.Object.Active = false;

    protected override void OnFrame()
    {
        var on = enableTarget.Live() is { ActiveInScene: true };
        if (on != show) Switch(on);
        else if (on) Follow(Target - holeImage.Position, moveSpeed * Time.Delta);
    }

    Vector3 Target => enableTarget!.Transform is UiRect rect ? rect.GetCenterPos() : enableTarget.Transform.Position;

    void Follow(Vector3 way, float most) => holeImage.Position += way.Length() > most ? way.Unit() * most : way;

    void Switch(bool on)
    {
        show = on;
        holeImage.Object.Active = on;
        if (!on) return;
        holeImage.Position = Target;
        holeImage.StopTweens();
        holeImage.SizeDelta = wide;
        holeImage.Tween(Prop.Size, narrow, CloseTime);
        canvasGroup.FadeIn(CloseTime);
    }
}
