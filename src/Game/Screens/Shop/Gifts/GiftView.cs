using System.Collections;
using static Keepfall.Game.ScreenServices;
using static Keepfall.Game.Shopping;

namespace Keepfall.Game;

/// <summary>A pack that is offered for a while: its picture, contents, price and time.</summary>
public sealed class GiftView : Component
{
    public Label giftName = null!, titleText = null!;
    public Image backGround = null!;
    public AwardTemp awardTemp = null!;
    public SceneObject prizeParent = null!;
    public PriceBtn priceBtn = null!;
    public CountdownLabel outTimeText = null!;

    DateTime _endTime;
    ZGameDialog? _confirmDialog;

    /// <summary>Its time is over while it shows.</summary>
    public event Action? Ended;

    public void Load(Hashtable pack, long endTime, string picture)
    {
        _endTime = GamePara.TimeStampToTime(endTime);
        giftName.Text = pack.GetVal("name", "");
        titleText.Text = pack.GetVal("introduce_line1", "");
        backGround.ShowPicture(picture, "gift-timed");
        priceBtn.Load(pack, pack.GetVal("mark_word", 0));
        outTimeText.CountTo(_endTime, End);
        var prizes = Prize.StrToPrizeList(pack.GetVal("items", ""));
        foreach (var (tile, prize) in prizeParent.Fill(awardTemp, prizes)) tile.Load(prize);
    }

    void End()
    {
        _confirmDialog.Live()?.Close();
        Ended?.Invoke();
    }

    /// <summary>Starts the payment of a pack for money; otherwise asks, and runs <paramref name="buy"/> once the player agrees.</summary>
    public void Offer(Hashtable pack, Action buy)
    {
        const int QuestionText = 1401, EndedText = 1612;
        if (GamePara.GetServerTime() > _endTime) Ui.ShowMessage(Language.Get(EndedText));
        else if (PriceTypeOf(pack) == PriceType.人民币) Ui.OpenRePayPanel(pack.GetVal("id", 0));
        else if (CanPay(pack)) _confirmDialog = Ui.OpenZGameDialog(buy, QuestionText);
    }
}
