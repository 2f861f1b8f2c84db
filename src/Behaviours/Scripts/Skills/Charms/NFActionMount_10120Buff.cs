/*
 * Adds up the path step by step, so walking to and fro counts in full.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Sends the notice "生成" each time the buff has been carried further than "生成炸弹距离".</summary>
[Needs(Spacing)]
public sealed class NFActionMount_10120Buff : UnitScript<NFBuff>
{
    const string Spacing = "生成炸弹距离";

    protected override void Begin() => Run(DistanceTask());

    IEnumerator DistanceTask()
    {
        var (last, distance) = (Transform.Position, 0f);
        while (true)
        {
            yield return null;
            distance += Vector3.Distance(last, Transform.Position);
            last = Transform.Position;
            if (distance <= Need<float>(Spacing)) continue;
            // The surplus is dropped: at a spacing of 2, a sum of 2.3 sends one notice and starts
            // again from 0, so even a long jump sends just one.
            distance = 0;
            unit.NoticeToTreeEvent("生成", null);
        }
    }
}
