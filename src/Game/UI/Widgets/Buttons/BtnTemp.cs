namespace Keepfall.Game;

/// <summary>A button whose click event passes the component itself.</summary>
public sealed class BtnTemp : Component
{
    public Button btn = null!;

    public event QelEvent<BtnTemp>? OnClick;

    protected override void OnWake() => btn.Clicked += () => OnClick?.Invoke(this);
}
