/*
 * Works out the amount from the server's time instead of adding it up, so it is right even after a
 * pause. Load stores the rate and the start; OnFrame redraws only when StepsNow differs from the
 * steps last shown.
 */
namespace Keepfall.Game;

/// <summary>One idle reward, counting up step by step until the idle time is full.</summary>
public sealed class HangUpAwardItem : Component
{
    const int MostShown = 999;

    public Label awardCount = null!, addCount = null!;
    public Image awardIcon = null!;

    float _keepCount;
    long start, steps;

    /// <summary>
    /// Whole steps only, with the time held between 0 and the maximum. If a step were 60 s and the
    /// maximum 3600 s, 150 s would give 2 steps and 4000 s would give 60. Max keeps a step of 0
    /// from dividing by zero.
    /// </summary>
    long StepsNow => Math.Clamp(GamePara.GetServerTimeTick() - start, 0, GamePara.onHookUpRewardSecondMax) / Math.Max(1, GamePara.onHookUpRewardSecond);

    /// <param name="since">Unix seconds at which the idle period began.</param>
    public void Load(int item, float perStep, long since)
    {
        _keepCount = perStep;
        start = since;
        Object.Active = true;
        awardIcon.Sprite = ZResTool.GetToolIcon(item, useSmall: true);
        addCount.Text = "+" + perStep;
        addCount.Object.Active = false;
        _SetCount();
    }

    protected override void OnFrame()
    {
        if (start == 0 || StepsNow == steps) return;
        _SetCount();
        ShowGain();
        ZUserData.instance?.ClearExploreTiLi();
    }

    void ShowGain()
    {
        addCount.Object.Active = true;
        var rect = addCount.Object.Rect;
        var origin = rect.AnchoredPosition;
        rect.Tween(Prop.AnchoredY, origin.Y + 20, .5f).WhenDone(() =>
        {
            rect.AnchoredPosition = origin;
            addCount.Object.Active = false;
        });
    }

    void _SetCount()
    {
        steps = StepsNow;
        // The cast drops the fraction: 0.4 a step makes 2.8 after 7 steps and shows 2.
        var count = (int)(_keepCount * steps);
        awardCount.Text = count > MostShown ? "999+" : count.ToString();
    }
}
