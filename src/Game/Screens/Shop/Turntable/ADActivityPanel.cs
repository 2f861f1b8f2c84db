using System.Collections;
using static Keepfall.Game.Shopping;

namespace Keepfall.Game;

/// <summary>The day's rewards for watching adverts, one after the other.</summary>
public sealed class ADActivityPanel : Component
{
    public AwardTemp adAwardItem = null!;
    public SceneObject steps = null!;
    public Label tip = null!;

    int myNum, allCount;
    bool clicked;

    public event Action? Rewarded;

    /// <param name="seen">Adverts today.</param>
    public void Load(int seen)
    {
        var prizes = Prize.StrToPrizeList(GamePara.gameConfig.GetVal("ad_prizes", ""));
        myNum = seen;
        allCount = prizes.Count;
        tip.Text = $"今日观看广告次数:{myNum}/{allCount}";
        foreach (var (index, step) in steps.Fill(adAwardItem, allCount).Index())
        {
            step.Load(prizes[index], showCount: true);
            step.AlreadyGet(index < seen);
        }
    }

    public void OnClickPlayAD()
    {
        if (clicked) return;
        if (myNum >= allCount) Ui.ShowMessage("今日已达上限");
        else StartRoutine(ShowActivityAD());
    }

    IEnumerator ShowActivityAD()
    {
        clicked = true;
        var advert = new AdSDKTool.ADRequest();
        yield return advert;
        if (advert.code == 0) yield return Player.GetAdPrize(steps.Rect, Rewarded);
        else Log.Info(advert.msg);
        clicked = false;
    }
}
