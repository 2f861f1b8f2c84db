using System.Diagnostics;

namespace Keepfall.Game;

/// <summary>A standalone fight of the computer against itself, which counts casts and damage. The constructor starts the loading.</summary>
public sealed class Duel
{
    /// <summary>Seconds of play after which a fight counts as hanging.</summary>
    const double Longest = 600;

    readonly Stopwatch watch = Stopwatch.StartNew();
    readonly double started = Time.ExactUnscaled;
    readonly Duelist left, right;
    NFFight? fight;

    public Duel(Duelist left, Duelist right, int seed, string type = GamePara.FIGHT_TYPE_SINGLE)
    {
        this.left = left;
        this.right = right;
        NFFight.OnFightStart += Begin;
        HeadlessFight.Load(Duelist.Setup(left, right, type), seed);
    }

    /// <summary>By skill id.</summary>
    public SortedDictionary<string, int> Casts { get; } = new(StringComparer.Ordinal);

    /// <summary>Health taken from the other side's heroes, servants and castles, by the id of the skill or part, else of the unit.</summary>
    public SortedDictionary<string, float> Harm { get; } = new(StringComparer.Ordinal);

    /// <summary>The share of <see cref="Harm"/> that heroes took.</summary>
    public SortedDictionary<string, float> HeroHarm { get; } = new(StringComparer.Ordinal);

    /// <summary>Null until the fight has ended.</summary>
    public Outcome? Result { get; private set; }

    /// <summary>Of the left and the right side, at the end of a ball game; else null.</summary>
    public int[]? Goals { get; private set; }

    public bool IsOver => Result is not null || Time.ExactUnscaled - started > Longest;

    public Duel PlayHeadless()
    {
        HeadlessFight.RunUntil(() => IsOver, Longest + 1);
        return this;
    }

    void Begin()
    {
        fight = NFFight.current!;
        // Finishing the list would stop the fight.
        JRedPointTools.SetBool(nameof(PracticeList), true);
        foreach (var (hero, side) in fight.allRoles.Zip([left, right]))
        {
            hero.ClickSkill += CountCast;
            NFActionMount_DefaultRoleAI.TakeOver(hero, side.Difficulty);
        }
        foreach (var record in NFUnit.AllRecords) Watch(record);
        fight.OnCreateUnit += Watch;
        fight.StartRoutine(AwaitEnd());
    }

    System.Collections.IEnumerator AwaitEnd()
    {
        while (!fight!.fightEnd) yield return null;
        var winner = fight.Result.GetVal("isWin", 0) switch { 1 => TeamType.Left, 0 => TeamType.Right, _ => TeamType.Middle };
        var health = fight.allRoles.ConvertAll(static hero => Math.Max(0, hero.hp) / hero.maxHp);
        if (NFActionMount_Range03000.current is { } pitch) Goals = [pitch.GoalsOf(fight.teamL), pitch.GoalsOf(fight.teamR)];
        Result = new(winner, health.Contains(0), QelFixedUpdateManager.time - fight.startShowOverTime, watch.Elapsed.TotalSeconds, health[0], health[1]);
    }

    void Watch(NFUnitInfo record)
    {
        if (record.unit is not NFHarmableUnit { Active: true } unit || unit is NFArrow) return;
        unit.OnHPRealChanged -= CountHarm;
        unit.OnHPRealChanged += CountHarm;
        unit.Life.OnEnd(() => unit.OnHPRealChanged -= CountHarm);
    }

    void CountCast(int skillId)
    {
        if (!fight!.fightEnd) Casts[$"{skillId}"] = Casts.GetValueOrDefault($"{skillId}") + 1;
    }

    void CountHarm(NFHarmableUnit target, NFHarmEvent harm, float lost)
    {
        if (lost <= 0 || fight!.fightEnd || harm.from is not { templateId: { } unitId } source || source.team == target.team) return;
        var id = GamePara.GetDependID(unitId);
        Harm[id] = Harm.GetValueOrDefault(id) + lost;
        if (target is NFRole) HeroHarm[id] = HeroHarm.GetValueOrDefault(id) + lost;
    }

    /// <param name="Winner">Middle for a draw.</param>
    /// <param name="Seconds">Of fight time, without the entrance show.</param>
    /// <param name="RealSeconds">The time that the computation took, with the loading.</param>
    /// <param name="LeftHealth">0 to 1.</param>
    public sealed record Outcome(TeamType Winner, bool KnockOut, float Seconds, double RealSeconds, float LeftHealth, float RightHealth);
}
