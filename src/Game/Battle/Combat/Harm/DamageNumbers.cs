/*
 * Paces a unit's numbers at least GamePara.minDiffHpRate seconds apart. Enqueue wakes the routine,
 * MoveNext takes at most one number a turn, and Show puts it on the canvas, offset if it follows
 * the last one closely. Begin clears what an earlier run left queued, so numbers must be added
 * after it. End can hand the rest to a separate fight task, which works from a saved position and
 * a copy of the queue.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Shows a unit's queued numbers one at a time, so that a burst of hits stays readable. It sleeps while the queue is empty.</summary>
sealed class DamageNumbers(NFHarmableUnit unit) : LastingRoutine
{
    /// <summary>Numbers less than this many seconds apart get a position offset.</summary>
    const float Crowded = .3f, CrowdedAfterStop = .7f;

    const float Depth = 5;

    readonly Queue<HarmNumber> harmQueue = [];
    float sinceLast;

    public void Begin(Component owner)
    {
        harmQueue.Clear();
        sinceLast = 0;
        Start(owner);
    }

    /// <param name="showRest">The numbers still queued rise where the unit was last.</param>
    public void End(bool showRest)
    {
        Stop();
        if (showRest && harmQueue.Count > 0 && unit.harmPos.IsLive())
            NFFight.current?.StartQelTask(HarmQueueTaskComplate(unit.harmPos.Position, [.. harmQueue], unit is NFRole));
    }

    public void Enqueue(HarmNumber number)
    {
        Wake();
        harmQueue.Enqueue(number);
    }

    public override bool MoveNext()
    {
        sinceLast += QelFixedUpdateManager.deltaTime;
        if (unit.harmPos.Live() is not { Object.Active: true } place) return false;
        // The gap is tested before the dequeue; the other way round, a number taken too early
        // would be lost.
        if (sinceLast < GamePara.minDiffHpRate || !harmQueue.TryDequeue(out var number)) return true;
        Show(number, place.Position, unit.team?.type == TeamType.Left ? -Depth : Depth, number.StyleOn(unit), number.Scale, sinceLast < Crowded);
        sinceLast = 0;
        return true;
    }

    public override long SpareTurns(float step) => harmQueue.Count == 0 ? ISleepWait.Endless : 0;

    /// <summary>
    /// Slept time counts towards the gap, so after a long quiet spell the next number shows at once
    /// and without an offset.
    /// </summary>
    public override void Skip(long turns, float step) => sinceLast += turns * step;

    static IEnumerator HarmQueueTaskComplate(Vector3 place, HarmNumber[] rest, bool isHero)
    {
        foreach (var number in rest)
        {
            var waited = 0f;
            do
            {
                yield return null;
                waited += QelFixedUpdateManager.deltaTime;
            }
            while (waited < GamePara.minDiffHpRate);
            var style = number.Points < 0 ? (NumColor.green, HarmHitType.None)
                : isHero && number.Points > 0 ? (NumColor.zhongshang, HarmHitType.None)
                : (NumColor.red, HarmHitType.Small);
            Show(number, place, null, style, .7f, waited < CrowdedAfterStop);
            // A fallen hero shows one last number.
            if (isHero && number.Points != 0) yield break;
        }
    }

    static void Show(HarmNumber number, Vector3 place, float? depth, (NumColor Color, HarmHitType Hit) style, float scale, bool crowded)
    {
        if (NFCamera.current?.canvas is not { } canvas || HarmNumberManager.current is not { } manager) return;
        var at = TrasformTool.WorldPostionToCanvas(place, canvas);
        at.Z = depth ?? at.Z;
        // The sign is dropped because green already marks healing. Points rounds up, so 0.2 damage
        // shows as 1 and a heal of 12.5 as 12.
        var text = Math.Abs(number.Points).ToString(CultureInfo.InvariantCulture);
        manager.ShowNums(text, canvas.Transform, at, style.Color, EnergyType.None, scale, crowded ? GamePara.hpShow_offset : 0, style.Hit);
    }
}
