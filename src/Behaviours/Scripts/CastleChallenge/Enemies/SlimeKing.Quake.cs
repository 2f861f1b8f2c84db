/*
 * Shakes the opposing castle while a stamping animation loops. Stamp runs frame by frame, compares
 * the animation's clock with the moments in blows, and calls ShakeCastle at each one. ShakeCastle
 * gathers the parts through Spread, from the bottom row upwards, then shakes their pages and
 * strikes them. IsActing is cleared last, after the closing animation has had its calm.
 */
using System.Collections;

namespace Keepfall.Game;

[Needs("地震攻击持续时间", "地震攻击力")]
public sealed partial class SlimeKing
{
    const string Stamping = "Skill1_2";

    /// <summary>Seconds between a row's shaking and that above it, and from the last blow until he stands still.</summary>
    const float WaveTime = .05f, CalmTime = 1;

    /// <summary>Seconds into the animation at which his feet strike.</summary>
    static readonly float[] blows = [.2f, .9f];

    IEnumerator Stamp()
    {
        Rig.Play(ActionTrack, "Skill1_1");
        Rig.Queue(ActionTrack, Stamping, loop: true);
        var seconds = Need<float>("地震攻击持续时间");
        var last = 0f;
        for (var time = 0f; time < seconds; time += QelFixedUpdateManager.deltaTime)
        {
            // The time limit already runs during Skill1_1, but blows count only once the loop
            // itself is playing.
            if (Rig.Playing(ActionTrack) is { Name: Stamping, Animation: { } animation } playing)
            {
                var now = playing.Time % animation.Duration;
                // A smaller clock means that the loop began anew. With a loop of 1.2 s, last 1.1
                // and now .25, last becomes 0 and the blow at .2 counts again; without this, 1.1 <
                // .2 would fail for good.
                if (now < last) last = 0;
                // Open below and closed above, so a blow that falls exactly on a frame isn't
                // counted again in the next.
                if (Array.Exists(blows, blow => last < blow && blow <= now)) ShakeCastle();
                last = now;
            }
            yield return null;
        }
        Rig.Overlay(ActionTrack, "Skill1_3");
        yield return QelWaitTime.Wait(CalmTime);
        IsActing = false;
    }

    void ShakeCastle()
    {
        NFCamera.current?.ScreenShake(level: 2, time: .2f, shakeAtte: .8f);
        var castle = unit.team!.type == TeamType.Left ? NFMap.current!.loadR : NFMap.current!.loadL;
        HashSet<NFUnitInfo> reached = [];
        for (var x = 0; x < LoadMap.NCWidth; x++) Spread(castle, castle.PageAt(x, 0)?.pageUnitInfo, reached);
        foreach (var part in reached)
        {
            // Only the shaking is delayed by height: row 4 starts .2 s after row 0, while the
            // damage below falls at once.
            foreach (var page in CastleCoreController.PagesOf(part) ?? []) After(page.y * WaveTime, page.Shake);
            Strike(part, Need<float>("地震攻击力"));
        }
    }

    /// <summary>From a part to all that it carries or that leans on it.</summary>
    static void Spread(LoadMap castle, NFUnitInfo? part, HashSet<NFUnitInfo> reached)
    {
        // The set also ends the recursion, as parts can lead back to each other, and keeps a part
        // from being struck twice by one blow.
        if (NFUnitInfoTools.CheckNoneOrDes(part) || !reached.Add(part!)) return;
        foreach (var page in castle.pluginToStagePageDic.GetValueOrDefault(part!) ?? []) Spread(castle, page.pageUnitInfo, reached);
        foreach (var page in castle.unitToStagePagesDic.GetValueOrDefault(part!) ?? [])
        {
            Spread(castle, page.pluginUnitInfo, reached);
            foreach (var leaning in castle.beFollowPageDic.GetValueOrDefault(page) ?? []) Spread(castle, leaning.pageUnitInfo, reached);
            if (castle.PageAt(page.x, page.y + 1) is { flyStage: false } above) Spread(castle, above.pageUnitInfo, reached);
        }
    }
}
