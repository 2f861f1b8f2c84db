/*
 * Keeps a running time for each NFRole unit found in "范围内单位" and hands those that reach the limit
 * to the tree together; time spent outside neither adds nor resets, until End clears it.
 */
namespace Keepfall.Game;

/// <summary>The stink cloud: it hands its tree each hero who has breathed it for three seconds in all.</summary>
[Needs("范围内单位", "是否开启眩晕行为", "待眩晕单位")]
public sealed class NFActionMount_02070_0 : UnitScript<NFRangeItem>
{
    const float SecondsToStun = 3;

    readonly Dictionary<NFUnitInfo, float> unitsDurationDic = [];

    protected override void Begin() => EachStep(CountPresence);

    protected override void End() => unitsDurationDic.Clear();

    void CountPresence()
    {
        List<NFUnitInfo>? due = null;
        foreach (var inside in Need<List<NFUnitInfo>>("范围内单位") ?? [])
        {
            if (inside.unit is not NFRole) continue;
            var seconds = unitsDurationDic.TryGetValue(inside, out var before) ? before + QelFixedUpdateManager.deltaTime : 0;
            // At the limit the count restarts from 0, so a hero who stays comes due again.
            unitsDurationDic[inside] = seconds < SecondsToStun ? seconds : 0;
            if (seconds >= SecondsToStun) (due ??= []).Add(inside);
        }
        if (due is null) return;
        unit.SetP("待眩晕单位", due);
        unit.SetP("是否开启眩晕行为", true);
    }
}
