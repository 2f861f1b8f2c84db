/*
 * Plays the result as a chain of routines, each waiting for the one before. _AnimationTask hides
 * the pieces and fades the window in; a win then counts the experience and pops up the prizes,
 * while a defeat shows its hints one by one. The buttons come last on both paths.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Shows the result piece by piece. The crests of the template play by themselves.</summary>
public sealed partial class NewPVEResult
{
    const float FadeTime = .3f, CountTime = .7f, HintTime = .5f;

    /// <summary>How far the hint that the hero can rise moves up, in canvas units.</summary>
    const float HintRise = 30;

    /// <summary>The ribbon with the word.</summary>
    public SceneObject imgWin = null!;

    IEnumerator _AnimationTask()
    {
        Player.FlushUserInfo();
        // Must come before the fade, or the pieces would be seen before their turn.
        _AnimInit();
        canvasGroup.FadeIn(FadeTime);
        yield return new WaitSeconds(FadeTime);
        ZSoundTool.PlaySound(won ? ZSoundTool.S_Match_win : ZSoundTool.S_Match_lose);
        if (won)
        {
            ZResTool.ShowEffect("UI_PVE_Victory01", imgWin);
            yield return new WaitSeconds(.8f);
            ZResTool.ShowEffect("UI_PVE_Victory02", imgWin);
            // Yielding the started routine waits for its end, so no prize appears while the
            // experience still counts.
            if (_isNewPve) yield return StartRoutine(CountExperience());
            yield return StartRoutine(ShowPrizes());
        }
        else
        {
            foreach (var hint in pVEResultUpItems)
            {
                hint.Show();
                yield return new WaitSeconds(FadeTime);
            }
        }
        damageInfoButton.Object.Active = _isNewPve;
        btnClose.Object.Active = true;
    }

    void _AnimInit()
    {
        btnClose.Object.Active = damageInfoButton.Object.Active = false;
        foreach (var tile in ListAwards) tile.Object.Active = false;
        Prop.Alpha.Set(addExpText, 0);
        levelUpTip.Alpha = 0;
    }

    IEnumerator CountExperience()
    {
        addExpText.Tween(Prop.Alpha, 1, FadeTime);
        // At the top grade there is nothing to count, so only the gain fades in.
        if (AtTopGrade) yield break;
        ZSoundTool.PlaySound(ZSoundTool.S_Item_Get);
        var passed = 0f;
        while (passed < CountTime)
        {
            yield return null;
            // The cap makes the last step land on the full gain, however long the frame. From 100
            // with a gain of 50, half the time shows 125.
            passed = Math.Min(passed + Time.Delta, CountTime);
            var experience = _currentExp + _addExpCount * passed / CountTime;
            ShowExperience(experience);
            // The tip's own active state serves as the mark that it has been shown, so its tweens
            // start once, when the count reaches the threshold, and counting goes on beneath them.
            if (experience < _upGradeEXP || levelUpTip.Object.Active) continue;
            levelUpTip.Object.Active = true;
            levelUpTip.Tween(Prop.GroupAlpha, 1, HintTime);
            levelUpTip.Object.Rect.SlideFrom(new(0, -HintRise), HintTime);
        }
    }

    IEnumerator ShowPrizes()
    {
        foreach (var tile in ListAwards)
        {
            // The pause comes before each tile, the first included, so the prizes appear one after
            // another.
            yield return new WaitSeconds(.1f);
            ZResTool.ShowEffect("UI_PVE_Reward01", tile.Object);
            tile.Object.Active = true;
            tile.Transform.PopIn(.2f);
            ZResTool.ShowEffect("UI_PVE_Reward02", tile.Object);
        }
    }
}
