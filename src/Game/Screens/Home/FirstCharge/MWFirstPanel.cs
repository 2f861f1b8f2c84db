/*
 * Draws the gift as a row of day banners, each marked as taken, next or still to come according to
 * the player's first-pay record. Load fills in what stays the same, then ShowDays fills in what
 * changes with a payment or a claim; Renew and the callbacks after a claim run ShowDays again.
 * ShowDays also sets choosesSkin, which ClickGet reads to pick between the choice dialog and a
 * direct claim, so the flag is only as fresh as the last ShowDays.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The gift for a first top-up, paid out one day's prizes a day.</summary>
public sealed class MWFirstPanel : DialogBase<MWFirstPanel>, IRenewed
{
    public const int Gift = 200200;
    const int TitleText = 740, ThirdPrizeNames = 743, ToppedUp = 1;

    public Label title_Text = null!, describe = null!, heroName = null!;
    public HeroDisplayItem figure = null!;
    public SceneObject buy_But = null!;

    /// <summary>Swaps the gift's hero for another, until the first day's prizes are taken.</summary>
    public SceneObject choose = null!;
    public FirstPrizeItem[] firstPrizeItems = [];

    /// <summary>The next day to be claimed holds a skin of choice.</summary>
    bool choosesSkin;

    public override void Load(bool anim = true, bool sound = true)
    {
        base.Load(anim, sound);
        var gift = GamePara.libaoConfig[Gift];
        title_Text.Text = Language.Get(TitleText);
        describe.Text = gift.GetVal("describe", "");
        // The items text holds one day per ';' part. The hero is the first role prize of day one;
        // if there is none, name and figure keep what they show.
        if (Prize.StrToPrizeList(gift.GetVal("items", "").Split(';')[0]).Find(static prize => prize.type == PrizeType.role) is { } hero)
        {
            heroName.Text = GamePara.GetToolName(hero.itemId);
            figure.Init(GamePara.GetRoleDefultSkinId(hero.itemId));
            figure.PlayOnce("win");
        }
        ShowDays();
    }

    /// <summary>The next day's prizes can be taken.</summary>
    public void Renew() => ShowDays();

    public void Buy() => ZUITool.instance?.SkipWidget(SystemType.购买资源, ResourceType.Coupon.GetEnumToIndexStr());

    public void ClickGet()
    {
        if (choosesSkin) ZUITool.instance!.OpenSixUnLockHeroPanel(OptionalDialog.NoLevel, OptionalDialog.SkinChoice, isFirst: true)?.Flush += Claimed;
        else ZUserData.instance?.GetFirstTopUpPrize(() => this.Live()?.ShowDays());
    }

    void Claimed(Hashtable prizes)
    {
        ZUITool.instance!.OpenShowAwardWidget(prizes);
        // The redraw waits for the user info to come back. The panel may be closed by then, in
        // which case Live() skips it.
        ZUserData.instance!.FlushUserInfo(() =>
        {
            JRedPointTools.CheckModuleRedPoint(RedPointModuleType.首充红点);
            this.Live()?.ShowDays();
        });
    }

    public void ClickChoose() => ZUITool.instance!.OpenSixUnLockHeroPanel(OptionalDialog.NoLevel, isFirst: true)?.Flush += Claimed;

    void ShowDays()
    {
        var days = GamePara.libaoConfig[Gift].GetVal("items", "").Split(';');
        var record = ZUserData.instance!.FirstPay();
        // The record holds the state, the time of the last claim and the number of days claimed.
        // Missing entries read as 0, so a record with the state alone counts as nothing claimed.
        var (state, lastClaim, claimed) = (record.ElementAtOrDefault(0), record.ElementAtOrDefault(1), record.ElementAtOrDefault(2));
        var canClaim = state == ToppedUp && !JExtensioon.CurrentTimeContrastTimeIsOneDay(lastClaim);
        foreach (var (i, view) in firstPrizeItems.Index())
        {
            view.Object.Active = i < days.Length;
            // With claimed = 2, days 1 and 2 are taken, day 3 (index 2) is next, and later days
            // are neither.
            if (i < days.Length) view.Open(i + 1, days[i], isTaken: i < claimed, isNext: i == claimed, canClaim);
        }
        // Zip ends with the shorter list, so banners without a name are skipped. Each banner that
        // gets one needs at least three award lines.
        foreach (var (view, name) in firstPrizeItems.Zip(Language.Get(ThirdPrizeNames).Split('|'))) view.award_Temps[2].prizeName.Text = name;
        buy_But.Active = state == 0;
        choosesSkin = Prize.StrToPrizeList(days.ElementAtOrDefault((int)claimed)).Exists(static prize => prize.itemId == ItemId.SkinChoice);
        choose.Active = claimed == 0;
    }
}
