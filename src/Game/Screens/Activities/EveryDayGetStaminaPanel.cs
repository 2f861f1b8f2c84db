/*
 * Serves the current meal, or announces the next one. Refresh draws the hours and the prize, then
 * starts CountDown, which sets the state and the remaining time each second. ClickGet checks the
 * same conditions again before it asks Player for the stamina; on success the page is redrawn and
 * the food is bitten.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Meals that restore stamina, each once in its hours.</summary>
public sealed class EveryDayGetStaminaPanel : FestivalPage
{
    const int TakenText = 900, TooEarlyText = 901, StaminaText = 902, HoursText = 903;

    public VStatusController statusController = null!;
    public HeroDisplayItem hero = null!;
    public AwardTemp awardTemp = null!;
    public Label hint = null!, describe = null!, left = null!;

    /// <summary>The table after the meal.</summary>
    public SceneObject eaten = null!;

    protected override Func<bool, object?> Data => Player.GetEveryDayStaminaData;

    public override void Refresh()
    {
        hint.Text = Language.Get(HoursText, string.Join(',', Player.GetEveryDayStaminaData()!.Select(static meal => meal.GetVal("timeQuantumStr", ""))));
        hero.Init(HeroDisplayItem.PlayedSkin);
        var count = Player.GetCurrentOrNextGetStaminaData().GetVal("prizeCount", 0);
        awardTemp.Load(new Prize(Player.GetCurrentOrNextGetStaminaData().GetVal("prizeId", 0), count), showCount: true);
        describe.Text = Language.Get(StaminaText, count);
        StopRoutines();
        StartRoutine(CountDown());
    }

    public void ClickGet()
    {
        var meal = Player.GetCurrentOrNextGetStaminaData()!;
        // The hour is checked before the taking, so a meal that hasn't begun is reported as too
        // early and not as taken.
        if (!IsServed(meal)) Ui.ShowMessage(Language.Get(TooEarlyText));
        else if (!Player.CanEveryDayStamina()) Ui.ShowMessage(Language.Get(TakenText));
        else Player.EveryDayGetStamina(() =>
        {
            ZSoundTool.PlaySound("bites");
            AllActivityDialog.FlushActivityUI(SystemType.体力好礼活动);
            // The page may have been destroyed while the request was running.
            this.Live()?.Bite();
        });
    }

    static bool IsServed(Hashtable meal) => meal.GetVal<DateTime>("startTime") <= GamePara.GetServerTime();

    /// <summary>Three quick ones, with crumbs.</summary>
    void Bite()
    {
        const float Seconds = .08f;
        ZResTool.ShowEffect("feast-crumbs", eaten);
        // A bite is one pass down to 94 % and one back, so six passes make three bites in 0.48
        // seconds, and the even number ends at the starting height.
        eaten.Transform.Tween(Prop.ScaleY, eaten.Transform.LocalScale.Y * .94f, Seconds).Repeat(2 * 3, LoopKind.Yoyo);
    }

    IEnumerator CountDown()
    {
        // The meal is asked for anew each second, so the page moves on to the next one without a
        // Refresh. The routine ends when there is none.
        while (Player.GetCurrentOrNextGetStaminaData() is { } meal)
        {
            var isServed = IsServed(meal);
            statusController.Apply(!isServed ? "不可领取" : Player.CanEveryDayStamina() ? "可领取" : "已领取");
            // For a meal from 12:00 to 14:00, 11:30 shows half an hour until it starts, and 12:30
            // shows an hour and a half until it ends.
            var until = meal.GetVal<DateTime>(isServed ? "endTime" : "startTime") - GamePara.GetServerTime();
            left.Text = (isServed ? "还剩 " : "开饭还有 ") + until.ToString(@"hh\:mm\:ss");
            yield return new WaitSeconds(1);
        }
    }
}
