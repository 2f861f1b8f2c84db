/*
 * Plays the result screen as a chain of routines, after Load has filled the labels, pips, prize
 * tiles and limit rows. ShowAnima brings in the band, both sides' stars and the crest, then waits
 * for ShowGains if there is more to tell, and ShowGains waits in turn for CountPrestige. The mask
 * is disabled at the start and enabled at the end, so a click cannot close the screen in between.
 * Load has to come first, because the routines read hasOtherShow, weiwangAdd, listAwards and
 * shownInfos as it left them.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The result screen's presentation. The template holds the first pose, and animates the crests once they are active.</summary>
public sealed partial class FightResult
{
    /// <summary>Canvas x from which a crest flies in.</summary>
    const float CrestStartX = 1000;

    /// <summary>The crest's position and scale once it has made room for the prizes.</summary>
    const float RaisedCrestY = 197, RaisedCrestScale = .8f;

    /// <summary>Seconds after which the template splits the losing shield.</summary>
    const float CrestSplitTime = .6f;

    public CanvasGroup cGroup = null!;

    /// <summary>The band with the versus emblem.</summary>
    public CanvasGroup bg = null!;

    /// <summary>The opponent's podium.</summary>
    public CanvasGroup otherScoresParent = null!;

    public SceneObject closeTip = null!;

    static void ScaleIn(Image pip, float time)
    {
        // Load switches off the pips beyond a side's score; these get neither tween nor sound.
        if (!pip.Object.Active) return;
        pip.Transform.LocalScale = new(5);
        pip.Tween(Prop.Alpha, 1, time).With(Ease.QuartIn);
        pip.Transform.Tween(Prop.Scale, Vector3.One, time).With(Ease.QuartIn).WhenDone(static () => ZSoundTool.PlaySound("Effect_Star_appear"));
    }

    IEnumerator ShowAnima(UiRect crest)
    {
        mask.Enabled = false;
        cGroup.Alpha = 0;
        cGroup.Tween(Prop.GroupAlpha, 1, .5f);
        bg.Transform.LocalScale = Vector3.Zero;
        bg.Transform.Tween(Prop.Scale, Vector3.One, .5f);
        ZResTool.ShowEffect("UI_ghz_winShow", bg.Object);
        ZSoundTool.PlaySound("Effect_SkillUp1");
        yield return new WaitSeconds(.5f);
        // The pips land in pairs, so otherScores needs at least as many entries as myScores. A
        // hidden pair takes its .2 seconds too, so the score does not change the timing.
        for (var i = 0; i < myScores.Count; i++)
        {
            ScaleIn(myScores[i], .3f);
            ScaleIn(otherScores[i], .3f);
            yield return new WaitSeconds(.2f);
        }
        yield return new WaitSeconds(.2f);
        crest.Object.Active = true;
        crest.AnchoredPosition = crest.AnchoredPosition with { X = CrestStartX };
        crest.Tween(Prop.AnchoredX, 0, .3f).With(Ease.BackOut);
        if (crest == winImg) ZSoundTool.PlaySound(ZSoundTool.S_Reward_unlock);
        // This wait starts in the same step that activates the crest; a yield in between would
        // shift the sound against the template's split.
        if (crest == loseImg) Tween.Wait(CrestSplitTime).WhenDone(static () => ZSoundTool.PlaySound("stone-break", ZSoundTool.SoundType.fight));
        yield return new WaitSeconds(.1f);
        ZSoundTool.PlaySound("Effect_Wordfly新");
        if (hasOtherShow || wasAway.Active) yield return StartRoutine(ShowGains(crest));
        mask.Enabled = true;
        closeTip.Active = true;
    }

    IEnumerator ShowGains(UiRect crest)
    {
        const float Fade = .5f;
        yield return new WaitSeconds(1);
        bg.Tween(Prop.GroupAlpha, 0, Fade);
        otherScoresParent.Tween(Prop.GroupAlpha, 0, Fade);
        crest.Tween(Prop.AnchoredY, RaisedCrestY, Fade);
        crest.Tween(Prop.Scale, new Vector3(RaisedCrestScale), Fade);
        yield return new WaitSeconds(Fade);
        transPrizes.Active = listAwards.Count > 0 || shownInfos.Count > 0 || fullSlots.Active || wasAway.Active;
        // Can be 0 although the raw change was not: for stars, LoadPrestige divides by the points
        // per star, so 20 points at 25 a star leave nothing to count.
        if (weiwangAdd != 0)
        {
            yield return StartRoutine(CountPrestige());
            yield return new WaitSeconds(.5f);
        }
        // AddPrize left the tiles at scale zero. Each grows for .2 seconds, with the second effect
        // halfway through.
        foreach (var tile in listAwards)
        {
            yield return new WaitSeconds(.1f);
            ZResTool.ShowEffect("UI_PVE_Reward01", tile.Object);
            ZSoundTool.PlaySound("Btn_TagSwitch");
            tile.Transform.Tween(Prop.Scale, Vector3.One, .2f).With(Ease.BackOut);
            yield return new WaitSeconds(.1f);
            ZResTool.ShowEffect("UI_PVE_Reward02", tile.Object);
        }
        // The rows fade in together and nothing waits for them, so the mask already works while
        // they fade.
        foreach (var row in shownInfos)
        {
            row.Object.Active = true;
            row.Tween(Prop.GroupAlpha, 1, Fade);
        }
    }

    /// <summary>
    /// Counts from 0 to weiwangAdd by elapsed time, not by frames: for 12 it shows +6 after .25
    /// seconds. The sound plays only in frames where the rounded number changes.
    /// </summary>
    IEnumerator CountPrestige()
    {
        const float CountTime = .5f;
        weiWangParent.Active = true;
        var last = 0;
        var elapsed = 0f;
        while (elapsed < CountTime)
        {
            elapsed += Time.Delta;
            var shown = (int)MathF.Round(VectorMaths.Lerp(0, weiwangAdd, elapsed / CountTime));
            weiWangAdd.Text = Signed(shown);
            if (shown != last) ZSoundTool.PlaySound("Coin_Up");
            last = shown;
            yield return null;
        }
    }
}
