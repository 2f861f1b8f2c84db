/*
 * Lets the player pick a number of gems and trades them for coins at a fixed rate. Typing and long
 * presses both end in _ChangeSelectCount, which keeps the number in range and redraws both sides.
 * Ask checks the gems and asks for confirmation, then _ConversionCoin sends the order and closes
 * the dialog when it is done.
 */
using static Keepfall.Game.ScreenServices;
using static Keepfall.Game.Shopping;

namespace Keepfall.Game;

/// <summary>Changes gems into coins.</summary>
public sealed class CoinConversionDialog : DialogBase<CoinConversionDialog>
{
    const int AtMostText = 1650, AtLeastText = 1651, QuestionText = 1652, HintText = 1653;

    public CommonLongPressButGroup commonLongPressButGroup = null!;
    public AwardTemp gemTemp = null!, coinTemp = null!;
    public Label hintText = null!;
    public CanvasGroup confirmBut = null!;
    public Button maskBut = null!;
    public InputField countSelectInputField = null!;

    int _currentSelectCount, _maxSelectCount;

    int Coins => _currentSelectCount * GamePara.gemConversionCoinRate;

    public static void OpenCoinConversionDialog() => Next()?.Load();

    public override void Load(bool anim = true, bool sound = true)
    {
        base.Load(anim, sound);
        hintText.Text = Language.Get(HintText);
        // Stays at 1 even without gems, because Math.Clamp throws when its maximum is below its
        // minimum. It must be set before the first _ChangeSelectCount.
        _maxSelectCount = Math.Max(1, Math.Min(GamePara.singleGemConversionCoinCount, Player.GetUserField(UserDataFieldType.钻石)));
        confirmBut.Alpha = Player.GetUserField(UserDataFieldType.钻石) > 0 ? 1 : .55f;
        commonLongPressButGroup.Load(_LongPressChangeCount, .3f, .01f, 1, 1);
        _ChangeSelectCount(1);
    }

    public void Ask()
    {
        if (Player.UserFieldEnoughAndNeedDialog(UserDataFieldType.钻石, _currentSelectCount)) Ui.OpenZGameDialog(_ConversionCoin, QuestionText);
    }

    protected override void OnWake()
    {
        maskBut.Clicked += Close;
        // Text that isn't a number falls back to 1.
        countSelectInputField.Ended += text => _ChangeSelectCount(int.TryParse(text, out var count) ? count : 1);
    }

    void _ChangeSelectCount(int count)
    {
        _currentSelectCount = Math.Clamp(count, 1, _maxSelectCount);
        countSelectInputField.Text = _currentSelectCount.ToString();
        gemTemp.Load(UserDataFieldType.钻石, _currentSelectCount);
        coinTemp.Load(UserDataFieldType.金币, Coins);
    }

    void _LongPressChangeCount(int step)
    {
        var count = _currentSelectCount + step;
        _ChangeSelectCount(count);
        // A difference means the step was clamped. With a maximum of 50, stepping from 50 to 51
        // leaves 50, so the upper limit is reported and the press ends.
        if (count == _currentSelectCount) return;
        Ui.ShowMessage(Language.Get(count < 1 ? AtLeastText : AtMostText));
        commonLongPressButGroup.ClearStatus();
    }

    void _ConversionCoin()
    {
        // Taken before the order goes out, so the tip shows what was ordered even if the selection
        // changes meanwhile.
        var (coins, gems) = (new Prize(ItemId.Coin, Coins), new Prize(ItemId.Gem, _currentSelectCount));
        Player.GemBuyCoin(coins.count, () =>
        {
            Ui.ShowPrizeTip([coins], gems);
            Close();
        });
    }
}
