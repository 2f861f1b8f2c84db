namespace Keepfall.Game;

/// <summary>Keeps its rectangle as large as another one.</summary>
public sealed class SameSize : Component
{
    public UiRect target = null!;

    protected override void OnLateFrame() => Object.Rect.SetSize(target.Size);
}
