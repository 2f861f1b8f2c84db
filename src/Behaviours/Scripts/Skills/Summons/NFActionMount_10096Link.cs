/*
 * Matches the two lists by position in Follow: threads 0 and 1 go to unit 0, threads 2 and 3 to
 * unit 1.
 */
namespace Keepfall.Game;

/// <summary>Stretches two effects of "范围内链接集合" to each unit of "范围内单位集合".</summary>
[Needs(Units, Threads)]
public sealed class NFActionMount_10096Link : LinkScript
{
    const string Units = "范围内单位集合", Threads = "范围内链接集合";
    const int ThreadsAUnit = 2;

    protected override void Follow()
    {
        if (Need<List<NFUnitInfo>>(Units) is not { } tied || Need<List<FightEffect>>(Threads) is not { } threads) return;
        // Ends with the shorter side: with five threads and two units, thread 4 gives 4 / 2 = 2,
        // past the last unit.
        for (var i = 0; i < threads.Count && i / ThreadsAUnit < tied.Count; i++)
            if (tied[i / ThreadsAUnit] is { destroyed: false, hidden: false } record && record.unit.Live() is { } target)
                Aim(threads[i].Live()?.Object.FindBelow<EffectLink_LDGJ_fx>(), target);
    }
}
