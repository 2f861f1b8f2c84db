using static Keepfall.Game.ArrowTasks;
using static Keepfall.Game.CastleTasks;
using static Keepfall.Game.HarmTasks;
using static Keepfall.Game.HeroTasks;
using static Keepfall.Game.SkillTasks;

namespace Keepfall.Game;

/// <summary>A kind of task of the training levels. Rows of "tutorialtasktemp" name it by its number.</summary>
/// <param name="Watch">Subscribes to what the task counts.</param>
public sealed record TaskKind(Action<TaskWatch> Watch)
{
    /// <summary>Its first number is also the time of the level.</summary>
    public const int TimedKill = 2;

    /// <summary>Kinds that only set up the level: its time, and that the first failed task loses it.</summary>
    public const int FightTime = 24, AnyFailureLoses = 26;

    public static readonly IReadOnlyDictionary<int, TaskKind> All = new Dictionary<int, TaskKind>
    {
        [1] = new(CheckKillTarget) { Goal = TaskGoal.Own },
        [TimedKill] = new(CheckLimitTimeSkillTarge) { Wording = TaskWording.Time, Goal = TaskGoal.Own },
        [3] = new(CheckWhirlwindDesArrow),
        [4] = new(CheckBarrierArrowDesArrow) { Wording = TaskWording.Skill },
        [5] = new(CheckEnergyShieldDesArrow) { Wording = TaskWording.Skill },
        [6] = new(CheckLiveTime) { Wording = TaskWording.Time, Goal = TaskGoal.Own },
        [7] = new(CheckSkillArrowDesUnit) { Wording = TaskWording.Skill },
        [8] = new(CheckShieldBubbleDesUnit),
        [9] = new(CheckLimitTimeHurtTarget) { Wording = TaskWording.FirstNumber },
        [10] = new(CheckLimitSingleHurtTarget) { Wording = TaskWording.FirstNumber },
        [11] = new(CheckSelfGetHarmBellowTarget) { Goal = TaskGoal.StayBelow },
        [12] = new(CheckDesTargetStage),
        [13] = new(CheckDefenceSelfCastle) { Goal = TaskGoal.Keep },
        [14] = new(CheckSealTargetSkill),
        [15] = new(CheckStealTargetSkill),
        [16] = new(CheckWindShieldDesArrow),
        [17] = new(CheckBreakTargetSkill),
        [18] = new(CheckSkillDesTargetUnit) { Wording = TaskWording.Skill },
        [19] = new(CheckReflectTargetTeamUnit),
        [20] = new(CheckManaFishStealTargetMP),
        [21] = new(CheckTargetBloodBuffCounts),
        [22] = new(CheckHurtTargetByBload),
        [23] = new(CheckSkillGetHarm) { Wording = TaskWording.Skill },
        [25] = new(CheckCastleStayCount) { Wording = TaskWording.Part, Goal = TaskGoal.Keep },
        [27] = new(CheckBloodStayTime) { Goal = TaskGoal.Own },
    };

    public TaskWording Wording { get; init; }

    public TaskGoal Goal { get; init; }

    /// <summary>The place of the number that is counted up to. Wordings with a subject have that before it.</summary>
    public int Target => Wording == TaskWording.Numbers ? 0 : 1;
}
