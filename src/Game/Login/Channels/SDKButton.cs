namespace Keepfall.Game;

/// <summary>A button with a red dot, for a channel's own entries.</summary>
public sealed class SDKButton : Component, IPointerClick
{
    public Image redPoint = null!;

    public event QelEvent<SDKButton>? OnClick;

    public void ShowRedPoint() => redPoint.Object.Active = true;

    public void HideRedPoint() => redPoint.Object.Active = false;

    void IPointerClick.OnPointerClick(PointerEvent e) => OnClick?.Invoke(this);
}
