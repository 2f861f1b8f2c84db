/*
 * Measures what a step of the monster fight allocates when nothing notable happens. Handlers on
 * the world and on the defenders count events, and a change of a monster's playback counts as one
 * too. Only steps that end with a count of zero enter the list whose median is returned.
 */
using Keepfall.ContentBuilder;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>
/// Bytes that the median step of a wave fight allocates while nobody shoots, is hit or begins another animation. Those make records of the event.
/// </summary>
sealed class MonsterStepBytes : IFigure
{
    const int Steps = 1000;

    public double Limit => 0;

    public double Measure()
    {
        ProjectContent.Open(static _ => { });
        HeavyFight.ManyMonsters();
        var fight = NFFight.current!;
        var bodies = fight.teamR.servants.Select(static monster => monster.Object.FindBelow<Skeleton>()!).ToArray();
        var before = new Playback?[bodies.Length];
        var events = 0;
        NewPveManager.pveWorld!.createEvent += _ => events++;
        NewPveManager.pveWorld.removeEvent += _ => events++;
        foreach (var unit in HeavyFight.Defenders(fight)) unit.OnHarm += _ => events++;
        List<long> quiet = [];
        for (var step = 0; step < Steps; step++)
        {
            events = 0;
            // Remembered before the first reading of the bytes and compared after the second, so
            // that this bookkeeping isn't measured.
            for (var i = 0; i < bodies.Length; i++) before[i] = bodies[i].Playing(0);
            var bytes = GC.GetAllocatedBytesForCurrentThread();
            World.RunFrame(HeadlessFight.Frame);
            // From here on bytes holds the difference, no longer the reading.
            bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
            for (var i = 0; i < bodies.Length; i++)
                if (before[i] != bodies[i].Playing(0)) events++;
            if (events == 0) quiet.Add(bytes);
        }
        quiet.Sort();
        // The list must be sorted for this: of 501 quiet steps it takes the one at index 250.
        return quiet[quiet.Count / 2];
    }
}
