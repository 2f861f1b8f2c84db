/*
 * Shows one buff gift and sells it. Load fills the row and, for a bought gift, starts a routine
 * that counts down to its end. A click on the button runs Buy, which checks that the price can be
 * paid and asks the player before CallServer sends the order. Flush tells the owner that the row's
 * data is out of date, after a purchase or at the end of the countdown; the row doesn't fetch new
 * data itself.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;
using static Keepfall.Game.Shopping;

namespace Keepfall.Game;

/// <summary>A buff gift: its price, or once it is bought what is left of it.</summary>
public sealed class SpecialChild : Component
{
    /// <summary>This buff lasts for a number of duels instead of a time.</summary>
    const int CoinBuff = 200103;

    public Button buy = null!;
    public Label title = null!, describe = null!, countTimeText = null!, priceText = null!;
    public Image picture = null!, priceIcon = null!;
    public SceneObject isBuy = null!, leftLine = null!, rightLine = null!;

    int id;
    Hashtable _data = [];
    Routine? counting;

    /// <summary>Raised when the buff was bought or has run out.</summary>
    public event QelEvent? Flush;

    /// <summary>Raised by each load with the end of the offer.</summary>
    public event QelEvent<DateTime>? SetTime;

    /// <summary>Such as 01天02小时03分钟04秒, without leading days and hours of zero.</summary>
    public static string TimeText(TimeSpan left) =>
        (left.Days > 0 ? $"{left.Days:00}天" : "") + (left.TotalHours >= 1 ? $"{left.Hours:00}小时" : "") + $"{left.Minutes:00}分钟{left.Seconds:00}秒";

    public void Load(Hashtable data)
    {
        _data = data;
        id = data.GetVal("id", 0);
        SetTime?.Invoke(data.GetVal<DateTime>("endtime"));
        title.Text = data.GetVal("name", "");
        describe.Text = data.GetVal("describe", "");
        isBuy.Active = data.GetVal("is_buy", 0) == 1;
        buy.Object.Active = !isBuy.Active;
        // The picture's name joins the id and the bought state, so gift 200103 shows "200103_0"
        // before the purchase and "200103_1" after it.
        picture.Sprite = ShopSprite($"{id}_{(isBuy.Active ? 1 : 0)}");
        priceText.Text = data.GetVal("price", "");
        priceIcon.Sprite = data.GetVal("currency_type", 0) switch
        {
            0 => ZResTool.GetToolIcon(ItemId.Coin, useSmall: true),
            1 => ZResTool.GetToolIcon(ItemId.Gem, useSmall: true),
            _ => null,
        };
        // A row can be loaded again while it still counts, and without this stop the old and the
        // new routine would both write countTimeText.
        StopRoutine(counting);
        if (isBuy.Active) ShowRest(data.GetVal("buff_end", 0L));
        SetLineShow();
    }

    /// <summary>
    /// The first row shows the left line and the last one the right; a row that is both shows only
    /// the left. It reads the row's place under its parent, so it has to run again when that
    /// changes.
    /// </summary>
    public void SetLineShow()
    {
        leftLine.Active = Object.Index == 0;
        rightLine.Active = !leftLine.Active && Object.Index == Object.Parent!.ChildCount - 1;
    }

    public void Buy()
    {
        if (CanPay(_data)) Confirm("是否购买" + title.Text, CallServer);
    }

    /// <summary>
    /// A code other than 0 leaves the row as it is. Flush is raised outside the callback of
    /// FlushUserInfo, so the reload of the list doesn't depend on that answer.
    /// </summary>
    public void CallServer() => ZServer.instance?.Call("BuyBuffGift", (code, _) =>
    {
        if (code != 0) return;
        Player.FlushUserInfo(static () =>
        {
            ZUITool.FlushAnyoneCoinAndGem();
            Ui.ShowMessage("购买成功");
        });
        Flush?.Invoke();
    }, id);

    protected override void OnWake() => buy.Clicked += Buy;

    void ShowRest(long buffEnd)
    {
        // An end that is already past only sets the text. Raising Flush here too would make each
        // reload of a finished gift ask for the next one.
        if (buffEnd < GamePara.GetServerTimeTick()) countTimeText.Text = "已结束";
        else if (id == CoinBuff) countTimeText.Text = $"剩余：{_data.GetVal("less_times", 0)}场";
        else counting = StartRoutine(Wait(buffEnd));
    }

    IEnumerator Wait(long buffEnd)
    {
        // The rest is worked out from the server's time on each turn, so late ticks don't add up
        // to an error. With 90061 seconds left the label reads 01天01小时01分钟01秒.
        while (buffEnd - GamePara.GetServerTimeTick() is > 0 and var seconds)
        {
            countTimeText.Text = "剩余：" + TimeText(TimeSpan.FromSeconds(seconds));
            yield return new WaitSeconds(1);
        }
        countTimeText.Text = "已结束";
        Flush?.Invoke();
    }
}
