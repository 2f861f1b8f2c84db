/*
 * Presents one chest and leads on to opening or buying it. OpenDialog has to run first, since it
 * fills the fields that the buttons' methods read. UseKeyOpen checks the keys and ends in
 * OpenBoxNow, which sends the request and lets the answer start the reveal. ClickGem instead hands
 * over to the callbacks that the shop passed in.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Shows what a chest may hold, and opens it with keys or for free, or sells it.</summary>
public sealed class OpenBox : OnceDialog
{
    const int KeysShortTitle = 64;

    static readonly Color tooFew = Color.Parse("FF4E36"), enough = Color.Parse("FBDFC6");

    public Label boxName = null!, keyText = null!, gemText = null!;
    public BoxSkeletonAnim chest = null!;
    public BoxContents boxContents = null!;
    public SceneObject keyBut = null!, freeBut = null!, gemBut = null!;

    Hashtable info = [];
    Action<int>? shopAc;
    Action? shopCanCelAc;
    int boxId, needKey;
    bool canBuySome, canClick = true;

    /// <param name="data">"boxid", and the "id" of the player's chest or the shop's "price".</param>
    /// <param name="ac">Buys the given number of chests. Only the shop passes it.</param>
    public void OpenDialog(Hashtable data, Action<int>? ac, Action? cancelAc, bool canBuySome)
    {
        info = data;
        shopAc = ac;
        shopCanCelAc = cancelAc;
        this.canBuySome = canBuySome;
        boxId = data.GetVal("boxid", 0);
        var row = GamePara.GetPvPPrize(boxId);
        needKey = row.GetVal("unlockkey", 0);
        boxName.Text = GamePara.GetToolName(boxId);
        chest.Load(row.GetVal("modelid", "1"));
        boxContents.Load(boxId);
        // One of the three buttons shows: gems if there is a buyer callback, else keys or free by
        // whether needKey is 0.
        keyBut.Active = ac is null && needKey != 0;
        freeBut.Active = ac is null && needKey == 0;
        gemBut.Active = ac is not null;
        gemText.Text = data.GetVal("price", "");
        keyText.Text = needKey.ToString();
        keyText.Color = Chest.KeysOwned < needKey ? tooFew : enough;
    }

    public void UseKeyOpen()
    {
        var keys = Chest.KeysOwned;
        // A chest with needKey 0 passes here too, without a question.
        if (keys >= needKey)
        {
            OpenBoxNow();
            return;
        }
        // Gems pay for the missing keys only: with 2 of 5 keys and a "keyprize" of 10, the price
        // is 30.
        var price = GamePara.gameConfig.GetVal("keyprize", 0) * (needKey - keys);
        Ui.OpenSecondRightDialog(Language.Get(KeysShortTitle), $"钥匙不足:<color=#FF0707>{keys}/{needKey}</color>\n是否额外花费{price}宝石开启", () =>
        {
            if (Player.UserFieldEnoughAndNeedDialog(UserDataFieldType.钻石, price)) OpenBoxNow();
        });
    }

    public void ClickGem()
    {
        // Taken out of the field before Close, which would otherwise invoke it and report a cancel
        // while the purchase goes on. The number dialog gets it instead, if that opens.
        var cancel = shopCanCelAc;
        shopCanCelAc = null;
        Close();
        if (!canBuySome || Player.GetToolBoxData(boxId) is not { } goods) shopAc?.Invoke(1);
        else if (Ui.OpenBuySomeDialog(goods) is { } dialog)
        {
            dialog.Buy += shopAc;
            dialog.Cancel += cancel;
        }
    }

    public override void Close()
    {
        shopCanCelAc?.Invoke();
        shopCanCelAc = null;
        base.Close();
    }

    void OpenBoxNow()
    {
        const string Mask = nameof(OpenBoxNow);
        if (!canClick) return;
        // Stays off, so a dialog sends one request at most, even if a confirmation comes in twice.
        canClick = false;
        Ui.OpenWaitingMask(name: Mask);
        Player.OpenBox(ZUserData.OpenboxMathod.OpenboxByKey, boxId, prizes =>
        {
            Ui.CloseWaitingMask(Mask);
            Player.FlushUserKey();
            Player.FlushUserBoxsInfos();
            BoxOpenWidget.isFlushData = false;
            Ui.OpenBox(prizes, boxId);
        }, static () => Ui.CloseWaitingMask(Mask), info.GetVal("id", 0), needKey);
        // The dialog doesn't wait for the answer; the callbacks need only boxId from it.
        Close();
    }
}
