using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Counts down to a duel that can promote. A click or Enter starts it at once, Esc goes back.</summary>
public sealed class RankLevelUpTipPanel : Component
{
    const int CheerText = 170, WaitText = 171;

    public Label tip1 = null!, tip2 = null!, tip3 = null!;
    public RankLevelUpInfoItem oldRank = null!, newRank = null!;

    Action? start;

    /// <param name="targetWeiWang">Where the next tier begins.</param>
    /// <param name="start">Starts the duel.</param>
    public void Load(int targetWeiWang, Action start)
    {
        this.start = start;
        Object.GetOrAdd<CanvasGroup>().FadeIn();
        (tip1.Text, tip3.Text) = (Language.Get(CheerText), Language.Get(WaitText));
        oldRank.Load(Player.GetUserField(UserDataFieldType.当前威望));
        newRank.Load(targetWeiWang);
        oldRank.Object.Rect.SlideFrom(new(-500, 0), .3f);
        newRank.Object.Rect.SlideFrom(new(500, 0), .3f);
        StartRoutine(CountDown());
    }

    /// <summary>Starts the duel now.</summary>
    public void Go()
    {
        Close();
        start?.Invoke();
        start = null;
    }

    public void Close() => Object.Destroy();

    IEnumerator CountDown()
    {
        var left = GamePara.gameConfig.GetVal("rank_levelup_dialog_time", 0);
        tip2.Text = left.ToString();
        while (left > 0)
        {
            tip2.Transform.PopIn(.3f);
            yield return new WaitSeconds(1);
            left--;
            tip2.Text = left.ToString();
            ZSoundTool.PlayCountDownSound(left);
        }
        Go();
    }
}
