using System.Collections;

namespace Keepfall.Game;

/// <summary>A prize beside the cup road, with its signpost.</summary>
public sealed class DuanWeiRankItem : Component
{
    public Label targetCup = null!, count = null!;
    public Image icon = null!;
    public SceneObject reachedSign = null!, canGetTip = null!, getAwardBtn = null!, getTip = null!;

    /// <summary>Lets a prize pulse while it waits.</summary>
    public Breathe pulse = null!;

    int level;

    /// <summary>All that it gives; the first one lies on the pad.</summary>
    List<Prize> all = [];

    public int weiWang { get; private set; }

    public int itemId { get; private set; }

    /// <summary>Gets the prize table, or null if the claim failed, and where the prize stands.</summary>
    public event Action<Hashtable?, UiRect>? OnClaimed;

    public bool CanClaim => getAwardBtn.Active;

    public void Load(Hashtable row)
    {
        all = Prize.StrToPrizeList(row.GetVal("reward", ""));
        var prize = all[0];
        weiWang = MWCupAward.PointsOf(row);
        level = row.GetVal("level", 0);
        itemId = prize.itemId;
        targetCup.Text = weiWang.ToString();
        icon.Sprite = ZResTool.GetToolIcon(itemId);
        (count.Text, count.Align) = (row.GetVal("describe", "").Replace(",", ""), prize.count) switch
        {
            ({ Length: > 0 } name, _) => (name, Align.Center),
            (_, > 1) when all.Count == 1 => (prize.count.ToString(), Align.Right),
            _ => (string.Join('、', all.Select(static prize => GamePara.GetToolName(prize.itemId))), Align.Center),
        };
    }

    /// <param name="points">As far as the player is shown to have come.</param>
    public void ShowStatus(float points)
    {
        var taken = ZUserData.instance!.GetAwardStatus(canNull: true);
        reachedSign.Active = points >= weiWang;
        getTip.Active = taken?.Contains(level) == true;
        canGetTip.Active = getAwardBtn.Active = pulse.Enabled = reachedSign.Active && taken is not null && !getTip.Active;
    }

    /// <summary>Lights up when the walker passes it, if it is still to be taken.</summary>
    public void Pass()
    {
        if (getTip.Active) return;
        ZSoundTool.PlaySound(ZSoundTool.S_Reward_unlock);
        ZResTool.ShowEffect("uiB_JSTB03", icon.Object)?.Object.Destroy(2);
    }

    public void Explain() => ZUITool.instance?.OpenToolDialog(itemId, icon.Object.Rect.GetCenterPos());

    public void _ClickAward()
    {
        if (itemId == ItemId.HeroChoice) ZUITool.instance?.OpenSixUnLockHeroPanel(level)?.Flush += Claimed;
        else if (Prize.GetTypeById(itemId) == PrizeType.box) OpenChest();
        else BigMapOpenBoxDialog.Choose(itemId, GetAward);
    }

    void OpenChest()
    {
        getAwardBtn.Active = false;
        ZUserData.instance?.OpenBox(ZUserData.OpenboxMathod.rankBox, itemId, prizes =>
        {
            var isOne = all[0].count == 1;
            Claimed(isOne ? null : prizes);
            if (isOne) ZUITool.instance?.OpenBox(prizes, itemId, this.Live()?.icon.Object.Rect);
        }, () => Claimed(null), level, 0);
    }

    /// <param name="choice">Of a choice card's items, from 1; 0 for other prizes.</param>
    void GetAward(int choice)
    {
        // It comes back with the new status, should the claim fail.
        getAwardBtn.Active = false;
        ZServer.instance?.Call("GetAward", (code, data) => Claimed(code == 0 ? data as Hashtable : null), level, choice);
    }

    void Claimed(Hashtable? prizes) => OnClaimed?.Invoke(prizes, icon.Object.Rect);
}
