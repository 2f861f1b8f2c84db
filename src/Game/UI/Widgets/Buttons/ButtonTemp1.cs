namespace Keepfall.Game;

/// <summary>The name of a rank.</summary>
public sealed class ButtonTemp1 : Component
{
    public Label rankName = null!;

    int index;

    /// <summary>Brings the rank's number along.</summary>
    public event QelEvent<int>? OnClick;

    public void Load(int index)
    {
        this.index = index;
        // The table keeps shield and title apart.
        rankName.Text = GamePara.duanweitb.GetValueOrDefault(index).GetVal("name", "").Replace(",", "");
    }

    public void OnClickBtn() => OnClick?.Invoke(index);

    protected override void OnWake() => Get<Button>()!.Clicked += OnClickBtn;
}
