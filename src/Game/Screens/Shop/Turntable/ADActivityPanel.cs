using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The day's rewards for watching adverts, one after the other.</summary>
public sealed class ADActivityPanel : Component
{
    static readonly string[] colorNames = ["白色", "绿色", "蓝色", "紫色", "橙色"];

    /// <summary>The activity whose "value" lists the rewards.</summary>
    public int activityId;

    public ADAwardItem adAwardItem = null!;
    public SceneObject steps = null!;
    public Label tip = null!;
    public CountdownLabel leftTime = null!;

    List<Prize> prizes = [];
    int myNum, allCount;

    /// <summary>From the click on the button until the reward shows.</summary>
    public bool clicked { get; private set; }

    public event Action? Rewarded;

    /// <param name="seen">Adverts today.</param>
    /// <param name="most">So many bring a reward.</param>
    public void Load(int seen, int most, DateTime reset)
    {
        leftTime.CountTo(reset);
        prizes = Prize.StrToPrizeList(GamePara.GetActivityDataByHuoDongId(activityId).value ?? "");
        myNum = seen;
        allCount = most;
        tip.Text = $"今日观看广告次数:{myNum}/{allCount}";
        foreach (var (index, step) in steps.Fill(adAwardItem, prizes.Count).Index())
            step.Load(prizes[index], isGet: index < seen, isLast: index == prizes.Count - 1);
    }

    public void OnClickPlayAD()
    {
        if (clicked) return;
        if (myNum >= allCount) Ui.ShowMessage("今日已达上限");
        else StartRoutine(ShowActivityAD());
    }

    /// <summary>Announces a prize, and shakes it out of its tile.</summary>
    public IEnumerator EggTask(Hashtable won, int quality)
    {
        const float Shakes = 1.6f;
        Ui.ShowMessage($"恭喜你摇到了{colorNames.ElementAtOrDefault(quality)}奖励!");
        var tile = myNum < steps.ChildCount ? steps.Child(myNum) : steps;
        tile.Transform.Punch(Prop.Angle, 14, Shakes, count: 9);
        yield return new WaitSeconds(Shakes);
        Ui.OpenShowAwardWidget(won, tile.Rect);
        clicked = false;
        Rewarded?.Invoke();
    }

    IEnumerator ShowActivityAD()
    {
        clicked = true;
        var advert = new AdSDKTool.ADRequest();
        yield return advert;
        Hashtable? won = null;
        if (advert.code == 0) yield return Player.GetAdPrize(prizes => won = prizes);
        else Log.Info(advert.msg);
        if (won is not null) yield return StartRoutine(EggTask(won, GamePara.GetToolQuality(prizes[myNum].itemId)));
        clicked = false;
    }
}
