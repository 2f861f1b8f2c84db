/*
 * Reapplies the target's size every late frame, replacing any set here meanwhile.
 */
namespace Keepfall.Game;

/// <summary>Copies another rectangle's size.</summary>
public sealed class SameSize : Component
{
    public UiRect target = null!;

    protected override void OnLateFrame() => Object.Rect.SetSize(target.Size);
}
