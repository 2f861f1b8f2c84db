/*
 * Polls the flag once a frame and acts only when it flips, on the particle systems that Wake
 * collected below effectTrans, inactive ones included.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The particles over a fire or frost basin. Each time "暂停" turns false, they play for the basin's "持续时间".</summary>
[Needs("暂停")]
public sealed class NFActionMount_02090Range : UnitScript<NFRangeItem>
{
    public Transform effectTrans = null!;

    List<Particles> particleSystems = [];

    protected override void Wake() => particleSystems = [.. effectTrans.Object.FindAllBelow<Particles>(inactiveToo: true)];

    protected override void Begin() => Run(WatchPause());

    protected override void End()
    {
        foreach (var particles in particleSystems) particles.Live()?.Stop();
    }

    IEnumerator WatchPause()
    {
        // One second if the creator is gone or has no such value.
        var stayTime = unit.creater?.unit?.GetDefP("持续时间", 1f) ?? 1;
        // Starting as paused makes a flag that is already false count as a flip, so the particles
        // play at the first check.
        var wasPaused = true;
        while (true)
        {
            yield return null;
            if (Need<bool>("暂停") == wasPaused) continue;
            wasPaused = !wasPaused;
            foreach (var particles in particleSystems)
            {
                particles.Duration = stayTime;
                if (wasPaused) particles.Stop();
                else particles.PlayAlone();
            }
        }
    }
}
