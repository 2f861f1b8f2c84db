/*
 * Plays eight looping demonstrations side by side. OnStart starts the camera and the fixed-update
 * manager, then one Repeat routine for each row of samples. A routine creates its own hero, and in
 * every round triggers the row's effect, shows the floating number with the same index, waits, and
 * clears what the effect may have left behind. The two tables are joined by index alone, so their
 * rows must be kept in step.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Shows in the studio a row of heroes, each repeating one effect of hero views, and below them every kind of floating number.</summary>
public sealed class FightViewSamples : Component
{
    /// <summary>
    /// Period is the wait after an effect, not the whole round: with the half second before the
    /// effect, a round takes 4.5 seconds.
    /// </summary>
    const float Period = 4, Gap = 4.2f;

    static readonly (string Hero, Action<RoleSkeletonLayer> Act)[] samples =
    [
        ("100003", view => view.Attack("attack", 25, 1)),
        ("100004", view => view.Attack("bisha1", 0, 1)),
        ("100011", view => view.StartBoom()),
        ("100012", view => view.Object.FindBelow<RoleGhostControl>()!.FollowPlay("Skill1", false, null, .3f, false, .6f, .3f, 2, default)),
        ("100008_1", view => view.Get<AddColorControl>()!.FlashWhite(160)),
        ("100005_1", view => view.PlayInjured()),
        ("100007_1", view => view.PlayVertigo()),
        ("100010_1", view => view.PlayDeath(-1)),
    ];

    /// <summary>
    /// Needs at least as many rows as samples, because Repeat reads it with the sample's index; a
    /// missing row would end that hero's routine with an exception, and a surplus row would not be
    /// shown.
    /// </summary>
    static readonly (string Text, NumColor Color, HarmHitType Hit, EnergyType Energy)[] numbers =
    [
        ("48", NumColor.red, HarmHitType.Small, EnergyType.None),
        ("126", NumColor.red, HarmHitType.Big, EnergyType.None),
        ("326", NumColor.baoji, HarmHitType.None, EnergyType.None),
        ("540", NumColor.zhongshang, HarmHitType.None, EnergyType.None),
        ("160", NumColor.green, HarmHitType.None, EnergyType.None),
        ("2", NumColor.yellow, HarmHitType.None, EnergyType.Add),
        ("3", NumColor.yellow, HarmHitType.None, EnergyType.Diff),
        ("Miss", NumColor.gray, HarmHitType.None, EnergyType.None),
    ];

    protected override void OnStart()
    {
        NFCamera.current!.MyStart(revertImage: false);
        QelFixedUpdateManager.current!.MyStart();
        for (var i = 0; i < samples.Length; i++) StartRoutine(Repeat(i));
    }

    IEnumerator Repeat(int index)
    {
        var hero = Assets.Load<Template>("fightroles", "fightroles", samples[index].Hero).Create(Object);
        // Centres the row on x = 0. With eight samples the middle index is 3.5, so index 0 stands
        // at -3.5 * 4.2 = -14.7 and index 7 at 14.7.
        hero.Transform.Position = new((index - (samples.Length - 1) / 2f) * Gap, 0, 0);
        var view = hero.Get<RoleSkeletonLayer>()!;
        view.CloneGhost().Hidden();
        view.MyStart();
        var (text, color, hit, energy) = numbers[index];
        var canvas = NFCamera.current!.canvas!;
        while (true)
        {
            yield return new WaitSeconds(.5f);
            samples[index].Act(view);
            // The number is parented to the canvas, so the point 3 units below the hero must first
            // be converted from world to canvas coordinates.
            var below = TrasformTool.WorldPostionToCanvas(hero.Transform.Position.AddY(-3), canvas);
            HarmNumberManager.current!.ShowNums(text, canvas.Transform, below, color, energy, hitType: hit);
            yield return new WaitSeconds(Period);
            // Both resets run for every hero, whichever effect it played, so the loop needs no
            // case for the boom and death samples.
            view.EndBoom();
            view.StopDeath();
        }
    }
}
