using System.Collections;

namespace Keepfall.Game;

/// <summary>A prize of the cup road, with its signpost.</summary>
public sealed class DuanWeiRankItem : Component
{
    public Label targetCup = null!;
    public SceneObject reachedSign = null!, getAwardBtn = null!;
    public DuanWeiAwardItem duanWeiAwardItem = null!;

    int level;
    List<Prize> prizes = [];

    public int weiWang { get; private set; }

    /// <summary>Gets the prize table, or null if the claim failed, and where the prize stands.</summary>
    public event Action<Hashtable?, UiRect>? OnClaimed;

    public bool CanClaim => getAwardBtn.Active;

    public void Load(Hashtable row)
    {
        prizes = Prize.StrToPrizeList(row.GetVal("reward", ""));
        weiWang = MWCupAward.PointsOf(row);
        level = row.GetVal("level", 0);
        targetCup.Text = weiWang.ToString();
        duanWeiAwardItem.Load(prizes, row);
    }

    /// <param name="points">As far as the player is shown to have come.</param>
    public void ShowStatus(float points)
    {
        reachedSign.Active = points >= weiWang;
        var status = ZUserData.instance!.GetAwardStatus(canNull: true) switch
        {
            { } taken when taken.Contains(level) => AwardShowType.Mask,
            not null when reachedSign.Active => AwardShowType.Get,
            _ => AwardShowType.Not,
        };
        duanWeiAwardItem.SetStatus(status);
        getAwardBtn.Active = status == AwardShowType.Get;
    }

    /// <summary>Lights up when the walker passes it, if it is still to be taken.</summary>
    public void Pass()
    {
        if (duanWeiAwardItem.getIma.Active) return;
        ZSoundTool.PlaySound(ZSoundTool.S_Reward_unlock);
        ZResTool.ShowEffect("uiB_JSTB03", duanWeiAwardItem.icon.Object)?.Object.Destroy(2);
    }

    public void _ClickAward()
    {
        var itemId = prizes[0].itemId;
        if (itemId == ItemId.HeroChoice) ZUITool.instance?.OpenSixUnLockHeroPanel(level)?.Flush += Claimed;
        else if (Prize.GetTypeById(itemId) == PrizeType.box) OpenChest(itemId);
        else BigMapOpenBoxDialog.Choose(itemId, GetAward);
    }

    void OpenChest(int itemId)
    {
        getAwardBtn.Active = false;
        ZUserData.instance?.OpenBox(ZUserData.OpenboxMathod.rankBox, itemId, found =>
        {
            var isOne = prizes[0].count == 1;
            Claimed(isOne ? null : found);
            if (isOne) ZUITool.instance?.OpenBox(found, itemId, this.Live()?.Place);
        }, () => Claimed(null), level, 0);
    }

    /// <param name="choice">Of a choice card's items, from 1; 0 for other prizes.</param>
    void GetAward(int choice)
    {
        // It comes back with the new status, should the claim fail.
        getAwardBtn.Active = false;
        ZServer.instance?.Call("GetAward", (code, data) => Claimed(code == 0 ? data as Hashtable : null), level, choice);
    }

    UiRect Place => duanWeiAwardItem.icon.Object.Rect;

    void Claimed(Hashtable? prizes) => OnClaimed?.Invoke(prizes, Place);
}
