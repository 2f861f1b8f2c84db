namespace Keepfall.Game;

/// <summary>A button with a rank's name.</summary>
public sealed class ButtonTemp1 : Component
{
    public Label rankName = null!;

    int index;

    /// <summary>Raised with the rank's number.</summary>
    public event QelEvent<int>? OnClick;

    public void Load(int index)
    {
        this.index = index;
        // The table separates shield and title with a comma.
        rankName.Text = GamePara.duanweitb.GetValueOrDefault(index).GetVal("name", "").Replace(",", "");
    }

    public void OnClickBtn() => OnClick?.Invoke(index);

    protected override void OnWake() => Get<Button>()!.Clicked += OnClickBtn;
}
