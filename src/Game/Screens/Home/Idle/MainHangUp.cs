using System.Collections;
using System.Globalization;

namespace Keepfall.Game;

/// <summary>The exploration on the home screen: stamina, progress, and the idle rewards that pile up.</summary>
public sealed class MainHangUp : Component
{
    /// <summary>Stored: the start of the idle period whose full chest the player was told of. He isn't told twice.</summary>
    const string OfferedKey = "idleChestOffered";

    public HangUpAwardItem[] hangUpAwardItems = [];
    public Label powerCount = null!, exploreProText = null!, chapterTip = null!;
    public Slider exploreProIma = null!;
    public MWExploreBt exploreBt = null!;

    /// <summary>Shown while an idle period runs.</summary>
    public SceneObject guajiTipIma = null!;

    Routine? _myPowerTask;

    public void Load()
    {
        StopRoutine(_myPowerTask);
        if (Object.ActiveInScene) _myPowerTask = StartRoutine(_MyLoadTask());
    }

    public void FlushPower()
    {
        if (!Object.ActiveInScene) return;
        powerCount.Text = ZUITool.instance!.ShownText(PrizeType.explore_tili);
        exploreBt.Show(ZUserData.instance!.exploreTiLi.GetVal("tili", 0));
    }

    IEnumerator _MyLoadTask()
    {
        var player = ZUserData.instance!;
        yield return player.GetExploreTiLi();
        if (player.exploreTiLi is not { } record) yield break;
        Show(record);
        // The server says when the stamina changes next; 0 means that it is full.
        while (player.exploreTiLi.GetVal("left_time", 0) is > 0 and var seconds)
        {
            yield return new WaitSeconds(seconds);
            yield return player.GetExploreTiLi();
            FlushPower();
        }
    }

    void Show(Hashtable record)
    {
        FlushPower();
        var explored = record.GetVal("unlock_num", 0f);
        exploreProText.Text = $"{explored * 100:0.#}%";
        exploreProIma.Part = explored;
        chapterTip.Text = $"第{ZUserData.GetUserMapId(record.GetVal("map_id", 1))}章";

        var start = record.GetVal("start_hold_on_time", 0L);
        guajiTipIma.Active = start != 0;
        var prizes = start == 0 ? [] : GamePara.GetMainWidgetShowOnHookReward();
        foreach (var (i, item) in hangUpAwardItems.Index())
            if (i < prizes.Count) item.Load(prizes[i].id, prizes[i].count, start);
            else item.Object.Active = false;

        var isFull = start != 0 && GamePara.GetServerTimeTick() - start >= GamePara.onHookUpRewardSecondMax;
        if (isFull) FreeMoment.Await(this, ByItself.IdleChest, () => OfferToEmpty(start));
    }

    static void OfferToEmpty(long start)
    {
        var period = start.ToString(CultureInfo.InvariantCulture);
        if (JRedPointTools.GetString(OfferedKey) == period) return;
        JRedPointTools.SetString(OfferedKey, period);
        OnHookRewardSkipDialog.OpenOnHookRewardSkipDialog();
    }
}
