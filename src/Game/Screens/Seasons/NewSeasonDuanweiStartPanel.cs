using System.Collections;

namespace Keepfall.Game;

/// <summary>The last picture of a season's turn: the tier in which the player begins the new one.</summary>
public sealed class NewSeasonDuanweiStartPanel : Component
{
    public Image img_duanweiIcon = null!;
    public Label tx_seasonTip = null!, tx_duanweiName = null!, tx_weiwang = null!, tx_Tip = null!;
    public UiRect ribbon = null!, tier = null!;
    public Button btn_confirm = null!;

    public event Action? OnClose;

    /// <param name="data">"after_weiwang": the first points; "rank": the place in the last season, or 0.</param>
    public void Open(Hashtable data)
    {
        var (points, place) = (data.GetVal("after_weiwang", 0), data.GetVal("rank", 0));
        img_duanweiIcon.Sprite = ZResTool.GetRankIcon(points);
        tx_seasonTip.Text = $"第{GamePara.GetCurrentSeasonNum()}赛季开始了";
        tx_duanweiName.Text = MWCupAward.RankName(points);
        tx_weiwang.Text = points.ToString();
        tx_Tip.Text = (place > 0 ? $"上赛季第{place}名，" : "上赛季的") + "奖励已经发放";
        ZSoundTool.PlaySound("Form_Open");
        StartRoutine(AnimTask());
    }

    public void Close()
    {
        OnClose?.Invoke();
        Object.Destroy();
    }

    protected override void OnWake() => btn_confirm.Clicked += Close;

    IEnumerator AnimTask()
    {
        btn_confirm.Interactable = false;
        tier.Object.Active = false;
        yield return ribbon.SlideFrom(new(0, 200), .3f).With(Ease.BackOut).After(.2f);
        tier.Object.Active = true;
        yield return tier.PopIn(.3f);
        btn_confirm.Interactable = true;
    }
}
