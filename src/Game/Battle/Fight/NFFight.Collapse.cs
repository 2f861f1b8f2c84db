/*
 * StageBoomTask runs the show: it keeps newly created units hidden, trembles the castle, then
 * blows up the platforms, in waves if there are more than four, and after them the remaining
 * units. Each goes through BlowUp, which silences the unit, stops its trees, takes it off the
 * field and plays its stop effects and sounds. ScreenShakeTask stands apart and moves the fight's
 * own transform.
 */
using System.Collections;
using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>The show in which the losing castle blows up. Nothing here is a fight event: each client plays it by itself.</summary>
public sealed partial class NFFight
{
    /// <summary>Shakes the fight's own object.</summary>
    /// <param name="shakeAtte">Exponent of the shake's fade-out.</param>
    public IEnumerator ScreenShakeTask(int level, float time, float waitTime, float shakeAtte, Vector3 startPos)
    {
        yield return new WaitSeconds(waitTime);
        var sinceVibration = 0f;
        for (var left = time; left > 0; left -= Time.Delta)
        {
            // The offset starts from startPos each frame, so it can't drift. With level 2 and
            // exponent 2, the random vector is scaled by 2 * .3 * .25 = .15 at half time.
            Transform.Position = startPos + Rng.InSphere() * level * .3f * MathF.Pow(left / time, shakeAtte);
            sinceVibration += Time.Delta;
            // Vibrates about twice a second, not on each frame.
            if (sinceVibration >= .49f)
            {
                ZUITool.Vibrate(VibrateType.较强);
                sinceVibration = 0;
            }
            yield return null;
        }
        // Clears the last random offset.
        Transform.Position = startPos;
    }

    /// <summary>Stops a unit and what its scripts show beside it, such as a beam.</summary>
    static void Silence(NFUnit unit)
    {
        (unit as NFHarmableUnit)?.showHP = false;
        unit.AddPConver(STOPLOGIC, true);
        foreach (var script in unit.Object.FindAllBelow<UnitScript>(inactiveToo: true)) script.EndLife();
    }

    /// <summary>
    /// The tremble grows with time: the random vector is scaled by .05 halfway and by about .1 at
    /// the end. The castle then returns to its exact start.
    /// </summary>
    static IEnumerator Tremble(Transform castle, float seconds)
    {
        var start = castle.Position;
        var elapsed = 0f;
        while (elapsed < seconds)
        {
            elapsed += Time.Delta;
            castle.Position = start + (Rng.InCircle() * elapsed / seconds * .1f).WithZ();
            yield return null;
        }
        castle.Position = start;
    }

    IEnumerator StageBoomTask(List<NFHarmableUnit> units, float waitTime, LoadMap castle, List<NFRole> losers)
    {
        // Units created from now on, for instance by scripts still running, are deactivated and
        // silenced at once, so that nothing new appears amid the collapse.
        OnCreateUnit += static record =>
        {
            if (record.unit.Live() is not { } unit) return;
            unit.Object.Active = false;
            Silence(unit);
        };
        yield return null;
        yield return Tremble(castle.Transform, waitTime);

        // Done after the tremble, because units may have died or been hidden while it ran.
        units.RemoveAll(static unit => !unit.IsLive() || unit.GetInfo() is null or { destroyed: true } or { hidden: true });
        foreach (var team in Teams) team.StopInitFindWayStruct();
        foreach (var role in losers) role.Live()?.AddPConver(CANTSKILL, true);
        // Stages with the base tag don't count as platforms; they stay in units and blow up last.
        var platforms = units.FindAll(static unit => unit is NFStage && unit.tags?.HasTag(NFMap.BaseTag) != true);
        units.RemoveAll(platforms.Contains);
        // Fewer than five would make BlowUpInWaves divide by zero. The waves empty the list, so
        // the next loop handles platforms just when there were four or fewer.
        if (platforms.Count > 4) yield return BlowUpInWaves(platforms);
        foreach (var unit in platforms.Concat(units)) BlowUp(unit);

        // Heroes already deactivated by BlowUp are skipped; the others are shrunk to nothing but
        // stay active.
        foreach (var role in losers.Where(static role => role.IsLive() && role.Object.Active))
        {
            role.Transform.LocalScale = Vector3.Zero;
            role.ShowSliderUI = false;
        }
        foreach (var support in castle.supports) support.LocalScale = Vector3.Zero;
    }

    /// <summary>Empties the list in random order, 5 to 9 platforms at a time.</summary>
    IEnumerator BlowUpInWaves(List<NFHarmableUnit> platforms)
    {
        // Whole-number division: 9 platforms go in one wave of 9, 14 in two of 7. With 23 it gives
        // 5, and the last wave takes the remaining 3.
        var perWave = platforms.Count / (platforms.Count / 5);
        for (var pause = .5f; ; pause = .2f)
        {
            for (var i = 0; i < perWave && platforms.Count > 0; i++)
            {
                NFCamera.current?.ScreenShake(2, .5f);
                ZUITool.Vibrate(VibrateType.较强);
                var platform = platforms[_sRand.Next(platforms.Count)];
                platforms.Remove(platform);
                BlowUp(platform);
            }
            // Checked before the pause, so that no wait follows the last wave.
            if (platforms.Count == 0) yield break;
            yield return new WaitSeconds(pause);
        }
    }

    /// <summary>Plays a unit's death effects and deactivates it without destroying it, so that no destroy handlers run.</summary>
    void BlowUp(NFHarmableUnit unit)
    {
        if (!unit.IsLive()) return;
        Silence(unit);
        unit.ShowSliderUI = false;
        // Loops over a copy, in case stopping a tree changes the list.
        foreach (var tree in unit.actionTrees.ToArray())
        {
            // A tree that fails to stop is logged, and the rest of the unit's collapse still runs.
            try
            {
                tree.MyStop();
            }
            catch (Exception e)
            {
                Log.Error(unit, e);
            }
        }
        (unit as NFArrow)?.GetOutScreenTipObj?.Object.Active = false;
        // This template stays active and is told that its health is 0, while other units are
        // deactivated.
        if (unit.templateId == "YP_Stage005")
        {
            unit.hp = 0;
            unit.ThrowOnHPChangeEvent(0);
        }
        else unit.Object.Active = false;

        foreach (var name in unit.GetEffect(NFResType.Stop).Where(static name => name.Length > 0)) ShowBlast(unit, name);
        foreach (var name in unit.GetSound(NFResType.Stop).Where(static name => name.Length > 0)) ZSoundTool.PlaySound(name, ZSoundTool.SoundType.fight);
    }

    void ShowBlast(NFUnit unit, string name)
    {
        var skinSuffix = unit.createUnitParam?.skinSuffix ?? "";
        // Hangs on the fight's transform, not on the unit, so it shows although the unit is
        // already inactive.
        var effect = EffectManager.current?.CreateEffect(name, unit.heart!.Position, unit.heart.Rotation, Transform, skinSuffix);
        if (effect is null || unit is not (NFArrow or NFServant or NFEnemy)) return;
        var showsRange = effect.Object.FindBelow<ParticleRangeFlag>() is not null;
        // Fits the effect to the unit's attack range: range 3 at unit scale 1 gives 3 with a range
        // flag and 3 * .66 = 1.98 for the two named effects. Other effects keep their size.
        if (showsRange || name is "default_hit" or "JS_30057_boomRange")
            effect.Transform.LocalScale = new(unit.GetDefP("attackrange", 1f) * unit.GetStatusP<float>(UNITSCALE) * (showsRange ? 1 : .66f));
    }
}
