using System.Collections;

namespace Keepfall.Game;

/// <summary>Shows a rank tier's chests and season prizes, and the prestige to which the next season resets.</summary>
public sealed class AwardDialog : Component
{
    const float StepSeconds = .3f, Dimmed = .75f;

    public AwardTemp awardTemp = null!;
    public Label title = null!, backWeiWangTip = null!;
    public Image BG = null!;
    public Button closeBT = null!;
    public ScrollView boxScroll = null!, awardScroll = null!;
    public UiRect dialogRect = null!;

    /// <param name="data">A row of "duanweiunlock": "tag", "jiewei" and the items of "box".</param>
    public void Load(Hashtable data)
    {
        Object.Active = true;
        title.Text = data.GetVal("tag", "");
        var tier = GamePara.duanweitb.GetValueOrDefault(data.GetVal("jiewei", 0));
        var score = tier.GetVal("seasonscore", 0);
        Fill(boxScroll, data.GetVal("box", ""));
        Fill(awardScroll, tier.GetVal("seasonprize", ""));
        backWeiWangTip.Text = "您的威望将被重置为" + score;
        backWeiWangTip.Object.Active = score != 0;
        StartRoutine(Appear());
    }

    protected override void OnWake() => closeBT.Clicked += () => Object.Active = false;

    /// <summary>A missing count means 1. A row that fits its list is centred.</summary>
    void Fill(ScrollView list, string items)
    {
        var entries = ZMethodTool.SplitEntries(items).Where(static item => item[0] != 0).ToList();
        foreach (var (tile, entry) in list.Content.Object.Fill(awardTemp, entries)) tile.Load(new Prize(entry[0], entry is [_, var count, ..] ? count : 1));
        list.Content.FlushSize();
        var room = list.Object.Rect.Size.X - list.Content.Size.X;
        list.Enabled = room < 0;
        list.Content.AnchoredPosition = new(Math.Max(0, room / 2), 0);
    }

    IEnumerator Appear()
    {
        closeBT.Interactable = false;
        Prop.Zoom.Set(dialogRect, 0);
        Prop.Alpha.Set(BG, 0);
        yield return BG.Tween(Prop.Alpha, Dimmed, StepSeconds);
        yield return dialogRect.Tween(Prop.Zoom, 1, StepSeconds);
        closeBT.Interactable = true;
    }
}
