using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Base of the panels of events that sell something for a while.</summary>
public abstract class NewPveSale : OnceDialog
{
    public CountdownLabel timeText = null!;

    /// <summary>The landscape in the panel's window, by map.</summary>
    public Sprite[] vistas = [];
    public Image vista = null!;

    /// <summary>The name of the event's record among those of the maps.</summary>
    protected abstract string Key { get; }

    /// <summary>What the log calls the event.</summary>
    protected abstract string Title { get; }

    public void Load(Hashtable data)
    {
        Refresh(data);
        FadeIn();
    }

    protected abstract void Show(Hashtable data);

    protected void ShowVista(int map) => vista.Sprite = vistas[(map - 1) % vistas.Length];

    /// <summary>Called when something was sold, or was too expensive.</summary>
    protected virtual void React(bool sold) { }

    /// <summary>Buys something and shows what is left. The routine outlives the panel.</summary>
    /// <param name="call">The server's method, which answers with the prizes.</param>
    protected void Buy(EventPrice price, string call, params object?[] arguments)
    {
        if (!Ui.CheckMatchStateTips()) Player.StartRoutine(BuyTask(price, call, arguments));
    }

    void Refresh(Hashtable data)
    {
        NewPveEventBtn.CountDown(timeText, data, Title, Close);
        Show(data);
    }

    IEnumerator BuyTask(EventPrice price, string call, object?[] arguments)
    {
        Ui.OpenWaitingMask(hiddenCycle: true, call);
        try
        {
            if (price.Field == UserDataFieldType.大地图体力) yield return Player.GetExploreTiLi();
            if (!Player.UserFieldEnough(price.Field, price.Amount))
            {
                if (this.IsLive()) React(sold: false);
                Player.OpenUserFieldNeedDialogDiff(price.Field, price.Amount);
                yield break;
            }
            var answer = ZServer.instance!.Invok(call, arguments);
            yield return answer;
            if (NewPveWidget.PrizesOf(call, answer) is not { } prizes) yield break;
            if (this.IsLive()) React(sold: true);
            Ui.ShowPrizeTip(prizes);
            yield return Player.FlushUserInfo();
            if (NewPveWidget.instance is { } screen) yield return screen.ReLoad(flushMap: true);
            if (!this.IsLive()) yield break;
            if (NewPveMapData.SERVER_DATA_ALL?[Key] is Hashtable left) Refresh(left);
            else Close();
        }
        finally
        {
            ZUITool.instance?.CloseWaitingMask(call);
        }
    }
}
