/*
 * Shows the fights: everybody gets the clock, the totals and the prize list, and a member also
 * gets points, ranks, tickets and recommended cards. The buttons lead to Match or Buy, and Match
 * falls back to Buy without a ticket. A purchase or the clock at zero reloads ActivityWidget,
 * which loads this panel again or moves on to the result. The last score is kept in Settings, so
 * that just new points are animated.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>While the camps fight: their points, the player's own with the prizes for them, and duels for tickets.</summary>
public sealed class StartActivity : Component
{
    const int NormalGoods = 34, DoubleGoods = 35, TicketShelf = 5, MostTickets = 10;
    const string ShownPoints = "myPoint";

    /// <summary>参加 and 未参加.</summary>
    public VStatusController statusController = null!;
    public CampTotals totals = null!;
    public CampClock clock = null!;
    public PointAwardList awards = null!;
    public RecommendItem recommendItem = null!;
    public SceneObject recommended = null!;
    public Label point = null!, tempPoint = null!, allRank = null!, campRank = null!, myCampLabel = null!, ticket = null!, doubleTicket = null!;
    public Button commonPVP = null!, doublePVP = null!, commonPVPBtn = null!, doublePVPBtn = null!;

    /// <param name="isOut">The player doesn't take part.</param>
    public void Load(Hashtable data, bool isOut)
    {
        statusController.Apply(isOut ? "未参加" : "参加");
        clock.Load("距离结束:", data.GetVal("act_end", 0L));
        totals.Load(data);
        awards.Load(data);
        if (isOut) return;
        ShowPoints(data.GetVal("user_score", 0));
        allRank.Text = Player.camp_all_rank.ToString();
        campRank.Text = Player.camp_user_rank.ToString();
        myCampLabel.Text = GamePara.GetCampName(Player.camp) + "阵营排行";
        ticket.Text = "x" + Player.CampTickets(isDouble: false);
        doubleTicket.Text = "x" + Player.CampTickets(isDouble: true);
        var cards = data["hero_skill"] as Hashtable;
        // Heroes come before skills in one list, and a missing list counts as empty.
        List<Hashtable> bonuses = [.. HashtableTool.GetValList<Hashtable>(cards, "hero") ?? [], .. HashtableTool.GetValList<Hashtable>(cards, "skill") ?? []];
        foreach (var (tile, bonus) in recommended.Fill(recommendItem, bonuses)) tile.Load(bonus);
    }

    protected override void OnWake()
    {
        commonPVP.AddListener(static () => Match(isDouble: false), "Btn_SetOn");
        doublePVP.AddListener(static () => Match(isDouble: true), "Btn_SetOn");
        commonPVPBtn.AddListener(static () => Buy(isDouble: false), "Btn_SetOn");
        doublePVPBtn.AddListener(static () => Buy(isDouble: true), "Btn_SetOn");
    }

    /// <summary>
    /// The shop number also stands for the kind of ticket: it finds the price, goes into the
    /// purchase and is what Match stores as the ticket.
    /// </summary>
    static int GoodsOf(bool isDouble) => isDouble ? DoubleGoods : NormalGoods;

    /// <summary>Without a ticket, offers one.</summary>
    static void Match(bool isDouble)
    {
        if (Player.CampTickets(isDouble) < 1)
        {
            Buy(isDouble);
            return;
        }
        // The choice goes into shared state before the match screen opens. The ticket count isn't
        // changed here.
        GamePara.activityWidget = 1;
        GamePara.activityTicket = GoodsOf(isDouble);
        Player.matchType = GamePara.FIGHT_TYPE_1V1;
        Ui.SkipWidget(SystemType.匹配);
    }

    static void Buy(bool isDouble)
    {
        // Holding 9 still allows a purchase, holding 10 doesn't.
        if (Player.CampTickets(isDouble) >= MostTickets)
        {
            Ui.DialogOpen("持有数量已达上限");
            return;
        }
        var goods = GamePara.shopconfig[GoodsOf(isDouble)];
        Shopping.Confirm($"花费{goods.GetVal("price", 0)}宝石买一张{goods.GetVal("ShopName", "")}吗？", () =>
        {
            // Whether the player can pay is checked after the confirmation. The reload then brings
            // the new ticket count onto the screen.
            if (Shopping.CanPay(goods)) Player.BuyShopItem(GoodsOf(isDouble), TicketShelf, 1, static () => ActivityWidget.instance?.Load());
        });
    }

    /// <summary>Points that are new since the last time float up before the number counts to them.</summary>
    void ShowPoints(int score)
    {
        var before = Settings.Int(ShownPoints + Player.userId);
        // Saved before the animation starts, so that a reload midway doesn't play it again. The
        // key contains userId, which keeps players on one device apart.
        Settings.Set(ShownPoints + Player.userId, score);
        tempPoint.Object.Active = score > before;
        // With 100 before and 160 now, this shows 100 while +60 rises. A score that is equal or
        // lower shows at once.
        point.Text = Math.Min(score, before).ToString();
        // A count still running from an earlier load would go on writing over the number.
        StopRoutines();
        if (score > before) StartRoutine(AddPoint(before, score));
        else point.Text = score.ToString();
    }

    IEnumerator AddPoint(int from, int to)
    {
        const float RiseTime = 3, RiseHeight = 150, CountTime = 2;
        // Kept so that the label can return to its place after the rise.
        var home = tempPoint.Object.Rect.AnchoredPosition;
        tempPoint.Text = $"+{to - from}";
        tempPoint.Transform.Tween(Prop.Zoom, 1.5f, RiseTime);
        yield return tempPoint.Object.Rect.Tween(Prop.AnchoredY, home.Y + RiseHeight, RiseTime);
        tempPoint.Object.Active = false;
        tempPoint.Object.Rect.AnchoredPosition = home;
        Prop.Zoom.Set(tempPoint.Transform, 1);
        for (float time = 0; time < CountTime; time += Time.Delta)
        {
            // Follows the elapsed time, not the frames: from 100 to 160, the number stands at 130
            // after one of the two seconds.
            point.Text = ((int)(from + (to - from) * time / CountTime)).ToString();
            yield return null;
        }
        // The last pass of the loop stays short of the full time, so the exact score is set here.
        point.Text = to.ToString();
    }
}
