/*
 * Shows what each publisher's record is worth in gems and lets the player claim it. Open reloads
 * the records and shows the panel through _Load, while Refresh redraws it from those records and
 * _currentRebatePlane, which selects the main page or the proof form. One publisher is claimed
 * directly from the main page; the other two lead to the form, where _ClickQueryRebate uploads the
 * proof. Queried then stores the returned record, shows the prizes and goes back to the main page.
 */
using System.Collections;
using static Keepfall.Game.LanguageValueType;
using static Keepfall.Game.ScreenServices;
using static Keepfall.Game.Shopping;

namespace Keepfall.Game;

/// <summary>Pays back as gems what the player once spent with three publishers. Two of them want proof of the purchases first.</summary>
public sealed class PayRebatePanel : ActivityPanelBase
{
    /// <summary>
    /// PaidOut is compared with a record's status, and also written there after a claim.
    /// </summary>
    const int PaidOut = 2, NothingText = 873;

    public SceneObject GetPanel = null!, NullGetPanel = null!, IdentityPanel = null!, otherPublishers = null!;
    public Button GetBut = null!, ZudaPerviousBut = null!, LumvexPerviousBut = null!, QueryRebateBut = null!;
    public Label AmountTitleText = null!, PexariAmountText = null!, ZudaAmountText = null!, LumvexAmountText = null!;
    public Label gemCount = null!, nullGet = null!, getText = null!;
    public Label IdentityTitle = null!, IdentityHint = null!;
    public InputField IdentityInputField = null!;

    /// <summary>
    /// Null only until the first _Load, which selects the main page; a page already chosen survives
    /// later loads.
    /// </summary>
    RebatePlaneType _currentRebatePlane = RebatePlaneType.Null;

    (RebatePlaneType Publisher, Button Button, Label Line, LanguageValueType Text)[] Publishers =>
    [
        (RebatePlaneType.Pexari, GetBut, PexariAmountText, 充值返利_Pexari消费折返宝石文字),
        (RebatePlaneType.Zuda, ZudaPerviousBut, ZudaAmountText, 充值返利_Zuda消费折返宝石文字),
        (RebatePlaneType.Lumvex, LumvexPerviousBut, LumvexAmountText, 充值返利_Lumvex消费折返宝石文字),
    ];

    /// <summary>
    /// Accepts 2 to 39 characters, for card and order numbers alike.
    /// </summary>
    public static bool _CheckOrder(string str) => str.Length is >= 2 and < 40;

    /// <summary>Always asks the server, since orders may have come in.</summary>
    public override void Open()
    {
        // Hidden until the answer arrives, so that amounts from before the reload are not shown.
        Close();
        Player.FlushPayRebateData(() => this.Live()?._Load());
    }

    public override void Refresh()
    {
        const float UsedUp = .5f;
        var total = 0;
        foreach (var (publisher, button, line, text) in Publishers)
        {
            var record = Player.RebateOf(publisher);
            var amount = (decimal)record.GetVal("amount", 0f);
            var gems = GamePara.RebateGems(amount);
            // Gems are worked out per publisher and then added, so the total matches the sum of
            // the lines, paid-out records included.
            total += gems;
            line.Object.Active = record is not null;
            // The amount is divided by 100 and shown with at most two decimals, so 1250 reads 12.5
            // in any culture.
            line.Text = Language.Get(text).QelFormat(FormattableString.Invariant($"{amount / 100:0.##}"), gems);
            button.Object.GetOrAdd<CanvasGroup>().Alpha = IsPaidOut(publisher) ? UsedUp : 1;
        }
        var onMain = _currentRebatePlane == RebatePlaneType.Pexari;
        gemCount.Text = total.ToString();
        GetBut.Object.Active = Player.PexariPayRebateData is not null;
        getText.Text = IsPaidOut(RebatePlaneType.Pexari) ? "已领取" : "领取";
        otherPublishers.Active = onMain;
        GetPanel.Active = onMain && total > 0;
        NullGetPanel.Active = onMain && total < 1;
        // Depends on the order of the enum: the publishers that need proof must come after Pexari,
        // and Null must not.
        IdentityPanel.Active = _currentRebatePlane > RebatePlaneType.Pexari;
    }

    public void _OpenPlane(RebatePlaneType rebateType)
    {
        // Choosing the open page again keeps the typed text, while a real change empties it.
        if (rebateType == _currentRebatePlane) return;
        _currentRebatePlane = rebateType;
        var byCard = rebateType == RebatePlaneType.Zuda;
        IdentityTitle.Text = Language.Get(byCard ? 充值返利_请输入身份证号 : 充值返利_请输入订单号);
        IdentityHint.Text = Language.Get(byCard ? 充值返利_身份证号码用途 : 充值返利_订单号码用途);
        IdentityInputField.Text = "";
        Refresh();
    }

    protected override void OnWake()
    {
        GetBut.Clicked += _ClickGetPexariRedate;
        ZudaPerviousBut.Clicked += () => _ClickPervious(RebatePlaneType.Zuda);
        LumvexPerviousBut.Clicked += () => _ClickPervious(RebatePlaneType.Lumvex);
        QueryRebateBut.Clicked += _ClickQueryRebate;
    }

    static bool IsPaidOut(RebatePlaneType publisher) => Player.RebateOf(publisher).GetVal("status", 0) == PaidOut;

    void _Load()
    {
        AmountTitleText.Text = Language.Get(充值返利_宝石总额文字);
        nullGet.Text = Language.Get(NothingText);
        if (_currentRebatePlane == RebatePlaneType.Null) _currentRebatePlane = RebatePlaneType.Pexari;
        Refresh();
        Object.Active = true;
    }

    void _ClickGetPexariRedate()
    {
        if (IsPaidOut(RebatePlaneType.Pexari)) Ui.ShowMessage(Language.Get(充值返利_已领取过返利));
        else Player.GetPayRebatePrize((int)RebatePlaneType.Pexari, prizes =>
        {
            // Changing the local record makes Refresh show the claim as used up and a further
            // click show only the message. It happens even if the panel has closed, which only
            // skips the redraw.
            Player.PexariPayRebateData?["status"] = PaidOut;
            Ui.ShowPrizeTip(Ui.HashtableToPrizes(prizes));
            this.Live()?.Refresh();
        });
    }

    void _ClickPervious(RebatePlaneType publisher)
    {
        if (IsPaidOut(publisher)) Ui.ShowMessage(Language.Get(充值返利_往期返利已发放));
        else _OpenPlane(publisher);
    }

    void _ClickQueryRebate()
    {
        // Both are captured now, so the upload uses what was on the form when the button was
        // clicked.
        var (proof, publisher) = (IdentityInputField.Text, _currentRebatePlane);
        if (!_CheckOrder(proof)) Ui.ShowMessage(Language.Get(充值返利_输入订单号错误));
        else Confirm(Language.Get(充值返利查询), () =>
        {
            // Checked again on confirming, because the status may have changed since the form was
            // opened.
            if (IsPaidOut(publisher)) Ui.ShowMessage(Language.Get(充值返利_更改信息失败));
            else Player.UploadUserIdCard(proof, (int)publisher, answer => Queried(publisher, answer));
        });
    }

    void Queried(RebatePlaneType publisher, Hashtable? answer)
    {
        // A null answer, or one without a prize table, counts as nothing found; the form stays
        // open with its text for another try.
        if (answer?["prize_tb"] is not Hashtable prizes)
        {
            Ui.ShowMessage(Language.Get(充值返利_该订单号未查询到记录));
            return;
        }
        // Stored before the page changes, because _OpenPlane redraws from the records.
        if (answer["order_info"] is Hashtable record) Player.SetRebate(publisher, record);
        Ui.ShowPrizeTip(Ui.HashtableToPrizes(prizes));
        this.Live()?._OpenPlane(RebatePlaneType.Pexari);
    }
}
