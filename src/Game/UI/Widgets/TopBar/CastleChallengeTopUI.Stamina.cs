/*
 * Shows two resources that refill over time, each kept current by its own routine. SetEnergy
 * passes itself as the callback of the player's energy routine, while ShowStamina loops through
 * request, display, wait and clear. Loading the bar starts both; each stops its older routine
 * first and needs none once the maximum is reached. A click on the energy counter runs a separate
 * short countdown.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The regenerating resources: energy of the castle challenge and stamina of the exploration.</summary>
public sealed partial class CastleChallengeTopUI
{
    /// <summary>How long the bubble with the countdown stays.</summary>
    const int ShownSeconds = 5;

    static readonly WaitSeconds second = new(1);

    static readonly Color plenty = Color.Parse("75FA8B"), scarce = Color.Parse("EE4029");

    public Label? energyText, energyTimeText, exploreTiLiText;
    public UiRect? exploreTiLi;

    /// <summary>The energy counter; a click shows the time to the next point.</summary>
    public Button? showEnergyTimeBt;

    /// <summary>The bubble with the countdown.</summary>
    public SceneObject? energyCountTimeObj;

    Routine? energyTimeTask, energyCountTimeShow, staminaTask;

    void SetEnergy()
    {
        if (!showEnemy || ZUserData.instance is not { } player) return;
        energyTimeTask?.Stop();
        energyText?.Text = $"{player.CastleChallageEnegy}/{ZUserData.MostEnergy}";
        if (player.CastleChallageEnegy < ZUserData.MostEnergy) energyTimeTask = StartRoutine(player.EnegyTimeTask(SetEnergy));
    }

    /// <summary>
    /// While a countdown runs, further clicks neither restart nor prolong it.
    /// </summary>
    void ShowEnergyTime()
    {
        if (ZUserData.instance is not { } player) return;
        if (player.CastleChallageEnegy >= ZUserData.MostEnergy || player.CastleChallageEnegySeconds < 1) ZUITool.instance?.ShowMessage("体力已满！");
        else if (energyCountTimeShow is not { Running: true }) energyCountTimeShow = StartRoutine(CountDown(player));
    }

    IEnumerator CountDown(ZUserData player)
    {
        energyCountTimeObj?.Active = true;
        // The loop variable only limits how long the bubble stays: with 90 seconds to go it shows
        // for 5, with 3 to go for 3. The text itself is read anew from the player each second.
        for (var left = Math.Min(player.CastleChallageEnegySeconds, ShownSeconds); left > 0; left--)
        {
            energyTimeText?.Text = TimeSpan.FromSeconds(player.CastleChallageEnegySeconds).ToString(@"hh\:mm\:ss");
            yield return second;
        }
        energyCountTimeObj?.Active = false;
    }

    void FlushExploreTiLi()
    {
        if (!showExploreTiLi || ZUserData.instance is not { } player) return;
        addTiLiBT?.Object.Active = player.SystemIsUnlock(SystemType.体力购买);
        staminaTask?.Stop();
        staminaTask = StartRoutine(ShowStamina(player));
    }

    /// <summary>Shows the stamina, and refreshes it each time a point regenerates.</summary>
    IEnumerator ShowStamina(ZUserData player)
    {
        while (true)
        {
            var request = player.GetExploreTiLi();
            yield return request;
            // A failed request ends the routine and leaves the old text; the next FlushExploreTiLi
            // starts it again.
            if (request.code != 0 || request.data is not Hashtable stamina) yield break;
            var (now, most) = (stamina.GetVal("tili", 0), GamePara.maxPVEStamina);
            exploreTiLiText?.Text = $"{now}/{most}";
            exploreTiLiText?.Color = now > most ? plenty : now < GamePara.lessPVEStaminaChangeColor ? scarce : Color.White;
            if (now >= most) yield break;
            var passed = GamePara.GetServerTime() - stamina.GetVal("update_time", GamePara.GetServerTime());
            // The remaining time counts from update_time, so what has passed since is subtracted:
            // 300 seconds left with 120 passed waits 180. The minimum of 1 keeps an overdue point
            // from causing requests without a pause.
            yield return new WaitSeconds(MathF.Max(1, stamina.GetVal("left_time", 0) - (float)passed.TotalSeconds));
            player.ClearExploreTiLi();
        }
    }
}
