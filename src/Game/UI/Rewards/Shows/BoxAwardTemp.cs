/*
 * Lays out one tile per prize and reveals them in turn. Load must come first, because it fills the
 * list that the other methods walk. AnimInit then shrinks the tiles to zero and Anim brings them
 * back one by one, while AnimEnd stops that routine and shows all tiles at once.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>A grid of prizes that appear one after the other.</summary>
public sealed class BoxAwardTemp : Component
{
    public CubeAwardTemp cube = null!;
    public SceneObject cubeParent = null!;

    List<CubeAwardTemp> cubes = [];
    Routine? myTask;

    public void Load(List<Prize> prizes)
    {
        if (prizes.Count == 0) Log.Info("奖励为空");
        cubes = cubeParent.Fill(cube, prizes.Count);
        foreach (var (shown, prize) in cubes.Zip(prizes)) shown.Load(prize);
    }

    public void AnimInit() => cubes.ForEach(static shown => Prop.Zoom.Set(shown.Transform, 0));

    public Routine Anim() => myTask = StartRoutine(Reveal());

    public void AnimEnd()
    {
        StopRoutine(myTask);
        cubes.ForEach(Show);
    }

    static void Show(CubeAwardTemp shown)
    {
        Prop.Zoom.Set(shown.Transform, 1);
        shown.ShowBg();
    }

    /// <summary>
    /// The first tile appears after .4 seconds and each further one .1 later, so ten tiles take 1.3
    /// seconds.
    /// </summary>
    IEnumerator Reveal()
    {
        ZSoundTool.PlaySound("Effect_Wordfly新");
        yield return new WaitSeconds(.3f);
        foreach (var shown in cubes)
        {
            ZSoundTool.PlaySound("Effect_GetItem");
            yield return new WaitSeconds(.1f);
            Show(shown);
            shown.eff01.Active = true;
        }
    }
}
