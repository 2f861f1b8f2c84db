namespace Keepfall.Game;

/// <summary>Offers to drive somewhere or to open a chest, with the stamina that it costs.</summary>
public sealed class BigMapCollectDialog : BigMapTipBase
{
    public Button dialogBt = null!;
    public Label title = null!, number = null!;

    public void Load(UiRect target, BigMapCollectType type, int needTili)
    {
        title.Text = type switch
        {
            BigMapCollectType.Box => "开启",
            BigMapCollectType.Fog => "探索",
            _ => "移动",
        };
        number.Text = needTili.ToString();
        Load(target);
    }

    protected override void OnWake()
    {
        base.OnWake();
        dialogBt.Clicked += ClickSuceess;
    }
}
