/*
 * Starts the first castle level with a fixed deck, then replaces its content with a single monster
 * from the right. The first Think that finds a ready controller clears the level's data,
 * subscribes to the fight's events, builds the defence unless bare, and creates the monster. From
 * then on Note and Count fill the two tallies that Details reports.
 */
using static Keepfall.Game.CastleCoreController;

namespace Keepfall.Game;

/// <summary>A monster of the castle challenge on a road of its own. It is won when the monster falls before the core does.</summary>
public sealed class RoadTrial : LevelTrial
{
    const int FirstLevel = 1, Wall = 7013, Cannon = 7007, Barracks = 7119;

    /// <summary>Seconds.</summary>
    const float LongestRun = 150;

    readonly string monster;
    readonly bool bare;
    readonly CastleCoreController? previous = Current;

    /// <summary>The damage that its side has done, by what was hit.</summary>
    readonly SortedDictionary<string, float> harm = new(StringComparer.Ordinal);

    /// <summary>What its side has made, by template.</summary>
    readonly SortedDictionary<string, int> made = new(StringComparer.Ordinal);

    bool begun;

    /// <param name="extraPart">Another part that can be built, or 0.</param>
    public RoadTrial(string monster, int seed, bool bare, int extraPart = 0)
    {
        (this.monster, this.bare) = (monster, bare);
        Rng.Seed(seed);
        LoadingConfig.CastleCoreFight(
            FirstLevel, [Wall, Cannon, Barracks, .. extraPart > 0 ? (int[])[extraPart] : []], selfCastleLevel: 1, skillItemDataStr: "");
    }

    /// <summary>
    /// False until the monster has been sent; after that a controller that is gone ends the trial
    /// too, and IsWon is then false.
    /// </summary>
    public override bool IsOver => begun && (Mode is not { } mode || mode.IsOver || mode.IsCleared || Seconds > LongestRun);

    public override bool IsWon => Mode is { BackServant.hp: > 1, IsCleared: true };

    public override float Seconds => Mode?.AllRunTime ?? 0;

    public override object? Details => new { Monster = monster, Harm = harm, Made = made };

    /// <summary>
    /// Waits for the core as well, since Think subscribes to it.
    /// </summary>
    CastleCoreController? Mode => Current is { BackServant: not null } current && current != previous ? current : null;

    public override void Think()
    {
        if (begun || Mode is not { } mode) return;
        begun = true;
        mode.levelConfigData.keyPointDatas.Clear();
        mode.levelConfigData.rangeDatas.Clear();
        // Subscribed before building, so that the parts below are noted too. The core exists
        // already and needs its own subscription.
        NFFight.current!.OnCreateUnit += Note;
        mode.BackServant!.OnHPRealChanged += Count;
        if (!bare)
        {
            Build(Wall, 7);
            Build(Barracks, 4);
            Build(Cannon, 2);
        }
        mode.GeneratedEnemy(monster, 0);
    }

    static void Build(int part, int column)
    {
        if (!NFAutoAddCastleManager.Instance.CreateCastle(TeamType.Left, column, 0, part, level: 1, ignoreCheck: true))
            Log.Error($"No room for part {part} in column {column}");
    }

    void Note(NFUnitInfo created)
    {
        if (created.teamType == TeamType.Right) made[created.templateId!] = made.GetValueOrDefault(created.templateId!) + 1;
        // Damage is followed on left units only; the right side is just counted by template.
        if (created.teamType != TeamType.Left || created.unit is not NFHarmableUnit target) return;
        target.OnHPRealChanged += Count;
        target.Life.OnEnd(() => target.OnHPRealChanged -= Count);
    }

    /// <summary>
    /// The running total is rounded after each hit: two losses of 2.4 give 2, then 4.
    /// </summary>
    void Count(NFHarmableUnit target, NFHarmEvent _, float lost) => harm[target.templateId!] = MathF.Round(harm.GetValueOrDefault(target.templateId!) + lost);
}
