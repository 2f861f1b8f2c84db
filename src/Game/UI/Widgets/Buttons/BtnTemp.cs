namespace Keepfall.Game;

/// <summary>A button that brings itself along when it is clicked.</summary>
public sealed class BtnTemp : Component
{
    public Button btn = null!;

    public event QelEvent<BtnTemp>? OnClick;

    protected override void OnWake() => btn.Clicked += () => OnClick?.Invoke(this);
}
