using Keepfall.Duels;
using Keepfall.Game;

namespace Keepfall.Fights.Tests;

public sealed class DuelTests : FightTest
{
    [Fact]
    public void One_seed_gives_one_fight_whatever_came_before_and_however_long_the_frames_are()
    {
        // In this fight shots are knocked away early on.
        const int Seed = 33;
        var first = Course(Seed, [.04]);
        Assert.NotEqual(first, Course(Seed + 1, [.04]));
        Assert.Equal(first, Course(Seed, [1 / 144.0]));
        Assert.Equal(first, Course(Seed, [.011, .2, .033, .05]));
    }

    [Fact]
    public void A_trace_tells_of_nodes_hits_and_contacts_and_changes_nothing()
    {
        var untraced = Course(seed: 3, [.04]);
        FightLog.Tracing = true;
        Assert.Equal(untraced, Course(seed: 3, [.04]));
        var lines = FightLog.logs.Where(static log => !log.Key.Contains("->Tree:")).SelectMany(static log => log.Value).ToList();
        Assert.Contains(lines, static line => line.Contains("的伤害:"));
        Assert.Contains(lines, static line => line.Contains("]碰到"));
        Assert.Contains(FightLog.logs, static log => log.Key.Contains("->Tree:") && log.Value.Exists(static line => line.StartsWith("切换节点")));
    }

    /// <summary>
    /// A line for each step of a duel's opening and first seconds: all units, where they are and what health they have. Also the dying ones, since they
    /// can still explode.
    /// </summary>
    static List<string> Course(int seed, double[] frames)
    {
        const int Steps = 700;
        List<string> course = [];
        var duel = DuelPlan.Any.Start(seed);
        NFFight.OnFightStart += () => QelFixedUpdateManager.OnMyLaterUpdate += Note;
        for (var frame = 0; course.Count < Steps && !duel.IsOver; frame++) World.RunFrame(frames[frame % frames.Length]);
        QelFixedUpdateManager.OnMyLaterUpdate -= Note;
        return course;

        void Note()
        {
            if (course.Count == Steps || Fight.fightEnd) return;
            var units = NFUnit.AllRecords.Select(static record => record.unit).OfType<NFUnit>();
            course.Add(string.Join(' ', units.Select(static unit => $"{unit.templateId}{unit.Transform.Position}{(unit as NFHarmableUnit)?.hp}")));
        }
    }
}
