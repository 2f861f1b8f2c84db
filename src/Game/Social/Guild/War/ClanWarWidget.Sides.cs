/*
 * Switches the war map between the two guilds, and keeps the chest button and the unread badge up
 * to date. ChangeSide draws clouds over the map, and ShowSide then swaps the colours, tips and
 * castles through FlushItemInfo. ShowBox and ClickAward both go by isWin in clanWarData: undecided
 * leads to a preview of both chests, decided to the claim. While the clouds move, clicked blocks
 * another switch and the chest.
 */
using System.Numerics;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Which side is shown, its chest, and the way to the chat.</summary>
public sealed partial class ClanWarWidget
{
    const float CloudsCome = .5f, CloudsGo = .75f, CloudWay = 2000;

    /// <summary>Of the map: its height without scrolling, and how many castles it shows then.</summary>
    const int MapHeight = 750, PlacesInView = 9, InRow = 3;

    /// <summary>What another row of castles needs.</summary>
    const float RowHeight = MapHeight / 4f;

    /// <summary>
    /// Starting and stopping the shake must use the same name, or it would go on.
    /// </summary>
    const string Shaking = "guild war";

    public CanvasGroup group = null!;
    public UiRect trans_leftCloud = null!, trans_rightCloud = null!;
    public Image awardBtImage = null!;
    public Sprite normalBoxIcon = null!;

    /// <summary>Has the colour of the side that is shown.</summary>
    public Image img_team = null!;

    /// <summary>The enemy's, then one's own.</summary>
    public Sprite[] sp_teams = [];
    public Label text_boxStatus = null!, unreadText = null!;
    public SceneObject unread = null!;

    bool clicked;
    int readMessages;

    void ChangeSide()
    {
        if (!GamePara.UnionWarIsStart())
        {
            Ui.ShowMessage("不在活动开放时间，无法切换");
            return;
        }
        if (clicked) return;
        clicked = true;
        group.Object.Active = true;
        group.Alpha = 0;
        trans_leftCloud.AnchoredPosition = trans_rightCloud.AnchoredPosition = Vector2.Zero;
        // The side changes only when the clouds are fully opaque, so the swap isn't seen. The
        // clouds then part together, and clicked is released at the end.
        Tween.InOrder(
            group.Tween(Prop.GroupAlpha, 1, CloudsCome).WhenDone(() => ShowSide(!myCamp)),
            Tween.Together(
                trans_leftCloud.Tween(Prop.AnchoredX, -CloudWay, CloudsGo).With(Ease.CubicIn),
                trans_rightCloud.Tween(Prop.AnchoredX, CloudWay, CloudsGo).With(Ease.CubicIn)))
            .WhenDone(() => clicked = group.Object.Active = false);
    }

    void ShowSide(bool my)
    {
        myCamp = my;
        img_team.Sprite = sp_teams[my ? 1 : 0];
        text_changeTip.Text = my ? "点击切换敌方" : "点击切换我方";
        myselect.Active = enemyTipEff.Active = my;
        otherSelect.Active = myTipEff.Active = !my;
        FlushItemInfo();
    }

    void FlushItemInfo()
    {
        var castles = myCamp ? myClanInfos : otherClanInfos;
        // Nine castles fit into 750. With 15, the six beyond make two more rows of 187.5, so the
        // height is 1125.
        scroll.Content.SetSizeDeltaY(MapHeight + Math.Max(0, castles.Count - PlacesInView) / InRow * RowHeight);
        while (warItems.Count < castles.Count) AddItem();
        // The items are reused for both sides; those beyond the last castle get null and hide
        // themselves.
        foreach (var (i, item) in warItems.Index()) item.Load(castles.ElementAtOrDefault(i), i + 1, myCamp);
        // A best target is marked only among enemies and while attacks are left. Load has just
        // cleared every mark, so no old one remains.
        if (myCamp || clanWarData.GetVal("count", 0) == 0) return;
        // The one that is as strong as the player brings most for the least.
        var points = Player.userInfo.GetVal("weiwang", 0);
        // With 500 points, a castle of 530 beats one of 420, as 30 is less than 80. The Active
        // test matters because an item hidden by Load keeps its old status. If no whole castle is
        // left, MinBy gives null and nothing is marked.
        warItems.Where(static item => item is { Object.Active: true, status: WarStatus.待攻打 })
            .MinBy(item => Math.Abs(int.Parse(item.data.GetVal("weiwang", "0")) - points))?.bestTarget.Active = true;
    }

    void ShowBox()
    {
        var result = clanWarData.GetVal("isWin", Undecided);
        btn_getaward.Object.Active = clanWarData.GetVal("isPrized", 0) != 1;
        awardBtImage.Material = result == Undecided ? Material.Grey : null;
        // A decided war shows the winner's chest for 1 and the loser's for any other value, as
        // ClanGetAwardPanel does.
        awardBtImage.Sprite = result == Undecided ? normalBoxIcon : ZResTool.GetToolIcon(ClanAwardInfo.BoxOf(result == 1));
        text_boxStatus.Text = result == Undecided ? "查看奖励" : "领取领奖";
        // Stopped first in every case, so a repeated call doesn't start a second shake and an
        // undecided chest stays still.
        Ui.StopBoxShareAnimByName(Shaking);
        if (result != Undecided) Ui.PlayBoxShakeAnimByName(Shaking, 1.3f, 5, 8);
    }

    void ClickAward()
    {
        if (clicked) return;
        if (clanWarData.GetVal("isWin", Undecided) == Undecided) Ui.Open<ClanAwardShowPanel>()?.Open();
        else Ui.Open<ClanGetAwardPanel>()?.Open();
    }

    void ShowUnread()
    {
        // WCUnionMessage removes a member's old fight offers from this list, so the difference can
        // fall below zero; the badge then hides.
        var count = Player.messageData.Count - readMessages;
        unread.Active = count > 0;
        if (unread.Active) unreadText.Text = Math.Min(count, 99).ToString();
    }
}
