using System.Collections;
using static Keepfall.Game.Shopping;

namespace Keepfall.Game;

/// <summary>The day's rewards for watching adverts, one after the other.</summary>
public sealed class ADActivityPanel : Component
{
    static readonly string[] colorNames = ["白色", "绿色", "蓝色", "紫色", "橙色"];

    public ADAwardItem adAwardItem = null!;
    public SceneObject steps = null!;
    public Label tip = null!;
    public CountdownLabel leftTime = null!;

    int myNum, allCount;
    bool clicked;

    public event Action? Rewarded;

    /// <param name="seen">Adverts today.</param>
    public void Load(int seen, DateTime reset)
    {
        leftTime.CountTo(reset);
        var prizes = Prize.StrToPrizeList(GamePara.gameConfig.GetVal("ad_prizes", ""));
        myNum = seen;
        allCount = prizes.Count;
        tip.Text = $"今日观看广告次数:{myNum}/{allCount}";
        foreach (var (index, step) in steps.Fill(adAwardItem, allCount).Index()) step.Load(prizes[index], isGet: index < seen, isLast: index == allCount - 1);
    }

    public void OnClickPlayAD()
    {
        if (clicked) return;
        if (myNum >= allCount) Ui.ShowMessage("今日已达上限");
        else StartRoutine(ShowActivityAD());
    }

    /// <summary>Announces a prize that was won by a shake, and shows it after a while.</summary>
    public IEnumerator EggTask(Hashtable prizes, int quality)
    {
        Ui.ShowMessage($"恭喜你摇到了{colorNames.ElementAtOrDefault(quality)}奖励!   播放摇奖动画");
        yield return new WaitSeconds(5);
        Ui.OpenShowAwardWidget(prizes);
        clicked = false;
        Rewarded?.Invoke();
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
