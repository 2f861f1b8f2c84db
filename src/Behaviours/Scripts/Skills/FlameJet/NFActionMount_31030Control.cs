/*
 * Adds a fade to the start and the death of the flame jet, and narrows its choice of targets. Both
 * fades go through one routine field and run on the fight, so the last one can play on after the
 * unit has died.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The lantern spirit: it fades in and out, and wastes no fire on what can't be hurt.</summary>
[Needs("攻击间隔", "攻击范围", "飞行中断")]
public sealed class NFActionMount_31030Control : FlameJetServant
{
    QelRoutine? setTargetAlphaTask;

    protected override void Begin()
    {
        base.Begin();
        Fade(from: 0, to: 1, delay: 0, time: 1);
    }

    protected override void Die(NFDestroyEvent? e)
    {
        base.Die(e);
        Fade(from: 1, to: 0, delay: .3f, time: .6f);
    }

    /// <summary>
    /// Only a live unit that ignores harm is refused; a record without a live unit passes here.
    /// </summary>
    protected override bool IsCandidate(NFUnitInfo record) => record.unit.Live()?.IgnoreHarmState != true;

    void Fade(float from, float to, float delay, float time)
    {
        // A death during the fade-in would otherwise leave two routines writing the same alpha.
        setTargetAlphaTask?.Stop();
        setTargetAlphaTask = RunOnFight(SetTargetAlphaTask(from, to, delay, time));
    }

    IEnumerator SetTargetAlphaTask(float from, float to, float delay, float time)
    {
        var tint = Get<AddColorControl>();
        var elapsed = 0f;
        while (elapsed < time)
        {
            elapsed += QelFixedUpdateManager.deltaTime;
            // The delay counts within the time: with .3 and .6, alpha holds until .3 s and is
            // halfway at .45 s.
            tint?.SetAlpha(float.Lerp(from, to, Math.Clamp((elapsed - delay) / (time - delay), 0, 1)));
            yield return null;
        }
    }
}
