namespace Keepfall.Game;

/// <summary>A slot that reports its id when it is clicked. Its icon and count are the template's.</summary>
public sealed class SpecialSlotItem : Component
{
    public int id;
    public Button btn = null!;

    public event QelEvent<int>? OnClick;

    public void OnClickBtn() => OnClick?.Invoke(id);

    protected override void OnWake() => btn.Clicked += OnClickBtn;
}
