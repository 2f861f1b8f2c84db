/*
 * Shows one star prize with its progress and lets the player claim it. Load derives the status
 * from the stars and taken boxes in NewPveMapData, and ClickBtn acts on that status. After a claim
 * the id joins HAS_BOX and the dialog loads its items anew, which turns the status to Taken.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The prize for a number of stars.</summary>
public sealed class NewPveStarPrizeItem : Component
{
    public const int TooFew = 0, Ready = 1, Taken = 2;

    /// <summary>
    /// Indexed by status, so the order must match TooFew, Ready and Taken.
    /// </summary>
    static readonly string[] statuses = ["未完成", "可领取", "已领取"];

    public VStatusController statusController = null!;
    public Label title = null!, starCountText = null!, progressText = null!;
    public Slider progressLine = null!;
    public UiRect claim = null!;

    /// <summary>As many as a prize can have.</summary>
    public AwardTemp[] prizes = [];

    int _id;

    /// <summary>0 while stars are missing, 1 when it can be taken, 2 afterwards.</summary>
    public int status { get; private set; }

    public void Load(Hashtable config)
    {
        _id = config.GetVal("id", 0);
        var needed = config.GetVal("star_num", 0);
        // Capped so that the bar never passes its end: 13 stars for a prize at 10 show 10/10,
        // while 7 show 7/10 and a bar of 0.7.
        var stars = Math.Min(needed, NewPveMapData.HAS_STAR);
        starCountText.Text = $"X{needed}";
        title.Text = $"当前章节累计星数达到{needed}";
        progressText.Text = $"{stars}/{needed}";
        progressLine.Part = (float)stars / needed;
        // Taken is tested first, so a claimed prize isn't offered again although its stars
        // suffice.
        status = NewPveMapData.HAS_BOX.Contains(_id) ? Taken : stars < needed ? TooFew : Ready;
        statusController.Apply(statuses[status]);

        var items = Prize.StrToPrizeList(config.GetVal("prize", ""));
        for (var i = 0; i < prizes.Length; i++)
        {
            prizes[i].Object.Active = i < items.Count;
            if (i < items.Count) prizes[i].Load(items[i], showCount: true);
            prizes[i].AlreadyGet(status == Taken);
        }
    }

    public void ClickBtn()
    {
        if (status != Ready)
        {
            Ui.ShowMessage(status == Taken ? "奖励已领取" : "未达到领取条件");
            return;
        }
        Player.ClearExploreMapData();
        Player.GetExploreStarBoxPrize(NewPveMapData.MAP_ID, NewPveMapData.LEVEL_ID, _id, () =>
        {
            // Must precede FlushUI, which sorts and loads the items by HAS_BOX.
            NewPveMapData.HAS_BOX.Add(_id);
            NewPveStarPrizeDialog.current?.FlushUI();
        });
    }
}
