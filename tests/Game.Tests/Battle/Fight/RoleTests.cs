/*
 * Drives one hero through casting, payment, cooldown, energy, aiming and hurt reactions. The
 * constructor builds a caster with five skills and full anger, and records the id of each cast
 * that goes through, so a refused cast shows up as a missing id. Tests change statuses or
 * resources, call Attack or Harm, and step the clock where time matters.
 */
using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game.Tests;

/// <summary>A hero's casts, resources, aim and reactions.</summary>
public sealed class RoleTests : CastTest
{
    /// <summary>
    /// PastBan and Unstoppable differ from Plain only in their fight category, 100 and 101, which
    /// decides what statuses let through.
    /// </summary>
    const int Normal = 1, Plain = 2, Big = 3, PastBan = 4, Unstoppable = 5;

    readonly List<int> casts = [];
    readonly View view;

    public RoleTests()
    {
        var body = new SceneObject("caster");
        view = body.Add<View>();
        Caster = body.Add<NFRole>();
        Caster.rHandPos = Caster.Transform;
        Caster.Init(new() { ["hp"] = 1000, ["energymax"] = 10, ["energyaddspeed"] = 2 });
        Begin(Caster, 0, NFUnit.GetID(), Fight.teamL, null, CreateUnitParam.Create(1, 1, -1, 1, ""));
        (Caster.attackSkillId, Caster.bigSkillId) = (Normal, Big);
        // The order of this list matters: it gives the order of the expected casts, and SEALSKILL
        // names skills by their place in it.
        foreach (var (id, fightCategory) in ((int, int)[])[(Plain, 0), (Normal, 0), (Big, 0), (PastBan, 100), (Unstoppable, 101)])
            Caster.skillInfos.Add(new() { id = id, unit = Caster, cd = 10, category = id == Big ? 3 : 1, fightCategories = [fightCategory] });
        // Full anger is needed for the big skill; without it the status test would see that skill
        // refused for the wrong reason.
        Caster.anger = GamePara.needAnger;
        Caster.OnUseSkill += use => casts.Add(use.skillId);
        Step();
    }

    NFRole Caster { get; }

    /// <summary>
    /// FROZEN and VERTIGO stop all but category 101, whereas CANTSKILL lets category 100 through as
    /// well. The "03" of SEALSKILL seals places 0 and 3 of the list, which hold skills 2 and 4, so
    /// 1, 3 and 5 remain.
    /// </summary>
    [Theory]
    [InlineData(BLIND, true, "2 1 3 4 5")]
    [InlineData(FROZEN, true, "5")]
    [InlineData(VERTIGO, true, "5")]
    [InlineData(CANTATTACK, true, "2 3 4 5")]
    [InlineData(CANTSKILL, true, "1 3 4 5")]
    [InlineData(CANTBIGSKILL, true, "2 1 4 5")]
    [InlineData(SEALSKILL, "03", "1 3 5")]
    public void A_status_forbids_only_its_own_casts(NFUnit.StatusType status, object value, string allowed)
    {
        Caster.AddPConver(status, value);
        foreach (var skill in Caster.skillInfos) Caster.Attack(skill, Vector2.One);
        Assert.Equal(allowed, string.Join(' ', casts));
    }

    [Fact]
    public void A_cast_is_paid_once_and_a_refused_one_not_at_all()
    {
        var skill = Skill(Plain);
        (skill.cost, skill.otherCost) = (3, 1);
        Caster.anger = 0;
        Caster.energy = 3.5f;
        Caster.Attack(skill, Vector2.One);
        Caster.Attack(Skill(Big), Vector2.One);
        Assert.Equal((0, 3.5f, 0f), (casts.Count, Caster.energy, skill.nowCdTime));

        // Energy is capped at the maximum of 10, so one cast leaves 10-4 = 6. The cooldown refuses
        // the second. Anger grows by 3, the cost without otherCost.
        Caster.energy = 99;
        Caster.Attack(skill, Vector2.One);
        Caster.Attack(skill, Vector2.One);
        Assert.Equal((1, 6f, 3f), (casts.Count, Caster.energy, Caster.anger));

        Caster.anger = GamePara.needAnger;
        Caster.Attack(Skill(Big), Vector2.One);
        Assert.Equal((2, 0f), (casts.Count, Caster.anger));
    }

    [Fact]
    public void A_failing_listener_keeps_no_other_from_the_cast()
    {
        var heard = false;
        Caster.OnUseSkill += _ => throw new InvalidOperationException("broken tree");
        Caster.OnUseSkill += _ => heard = true;
        Caster.Attack(Skill(Normal), Vector2.One);
        Assert.True(heard);
        Assert.StartsWith("Left,释放技能(OnUseSkill事件)报错:", Assert.Single(Errors));
    }

    [Fact]
    public void A_continuous_release_repeats_the_cast_for_free_after_the_turn_of_its_tree()
    {
        // The tree waits 0.2 s. After 4 steps of 0.04 s it is still busy and no repeat may come;
        // 50 steps later there is exactly one, well inside the 10 s cooldown.
        var tree = Build(Define("-1>1\n1 NFA_WaitTime waitTime=0.2\n1>-2 <Complete>"), Caster);
        // This links the cast to its tree; the repeat waits for the end of that tree's turn.
        Caster.OnUseSkill += use => Caster.RaiseTreeSkillStart(use, tree);
        Caster.AddPRateAdd(CONTINUOUSRELEASE, 1.1f);
        Caster.Attack(Skill(Plain), Vector2.One);
        tree.MyStart();
        Step(4);
        Assert.Equal([Plain], casts);
        Step(50);
        Assert.Equal([Plain, Plain], casts);
    }

    /// <summary>
    /// 100 steps are 4 s, so the hero gains 0.5 a second early and 1 a second late.
    /// </summary>
    [Theory]
    [InlineData(1, 2f)]
    [InlineData(120, 4f)]
    public void Energy_fills_twice_as_fast_late_in_the_fight(float seconds, float gained)
    {
        NFFightSync.current!.startCountdown = seconds;
        Caster.energy = 0;
        Step(100);
        Assert.Equal(gained, Caster.energy, 2);

        Step(500);
        // Lowering the maximum must also bring down energy that is already stored, not just stop
        // further gain.
        Caster.AddPRateDiff(MAXENERGY, .5f);
        Step(27);
        Assert.Equal(10 * Caster.GetStatusP<float>(MAXENERGY), Caster.energy);
        Assert.True(Caster.energy < 10);
    }

    /// <summary>
    /// The added rate of 1 doubles 10 to 20, but the big skill keeps its 10. Late in the fight the
    /// same plain skill takes 15.
    /// </summary>
    [Theory]
    [InlineData(1, Plain, 20)]
    [InlineData(1, Normal, 20)]
    [InlineData(1, Big, 10)]
    [InlineData(120, Plain, 15)]
    public void A_cooldown_rate_stretches_all_cooldowns_but_the_big_skills(float fightSeconds, int id, float lasts)
    {
        NFFightSync.current!.startCountdown = fightSeconds;
        Caster.AddPRateAdd(SKILLCD, 1);
        var start = QelFixedUpdateManager.time;
        // Attack sets nowCdTime to the moment the cooldown ends, not to a remaining time, so the
        // loop compares it with the clock.
        Caster.Attack(Skill(id), Vector2.One);
        while (Skill(id).nowCdTime >= QelFixedUpdateManager.time) Step();
        Assert.Equal(lasts, QelFixedUpdateManager.time - start, .1f);
    }

    /// <summary>
    /// The right side faces the other way, so its angles are mirrored: (-5, 5) is 45 degrees up for
    /// it, just as (5, 5) is for the left.
    /// </summary>
    [Theory]
    [InlineData(TeamType.Left, 5, 0, 0)]
    [InlineData(TeamType.Left, 5, 5, 45)]
    [InlineData(TeamType.Right, -5, 5, 45)]
    [InlineData(TeamType.Right, -5, -5, -45)]
    public void Aim_is_measured_from_the_facing_direction(TeamType side, float x, float y, float angle)
    {
        Caster.team = Fight.GetTeam(side);
        Assert.Equal(angle, Caster.GetAngle(new(x, y), 1), 2);
        Assert.InRange(Caster.GetAngle(new(x, y), 0), angle + 1, 90);
    }

    /// <summary>
    /// Three hits of 10 add up to reaction 1, and a fourth adds none. 15 and 15 would make 30 too,
    /// but the first is forgotten after four waits of 0.48 s. 200 gives 1, and 150 more soon after
    /// raises it to 2.
    /// </summary>
    [Theory]
    [InlineData("10 10 10", "1")]
    [InlineData("10 10 10 wait 10", "1")]
    [InlineData("15 wait wait wait wait 15", "")]
    [InlineData("200 wait 150", "1 2")]
    [InlineData("350 wait 350", "2 2")]
    public void Damage_within_a_short_time_adds_up_to_a_reaction(string hits, string reactions)
    {
        foreach (var hit in hits.Split(' '))
        {
            if (hit == "wait") Step(12);
            else Caster.Harm(NFHarmEvent.Create(1, 1, null, int.Parse(hit), Foe, Caster));
        }
        Assert.Equal(reactions, string.Join(' ', view.Hurts));
    }

    [Fact]
    public void A_lost_star_is_announced_once_unless_it_is_kept_quiet()
    {
        var announced = new List<int>();
        Fight.OnStarChanged += (_, stars) => announced.Add(stars);
        Caster.HpStarChange(1, true);
        Caster.HpStarChange(1, true);
        Caster.ForceNotShowHpStar = true;
        // A quiet loss is not announced, but hpStar still has to move on to 2.
        Caster.HpStarChange(2, true);
        Assert.Equal([1], announced);
        Assert.Equal(2, Caster.hpStar);
    }

    NFSkillInfo Skill(int id) => Caster.GetSkillInfo(id, 0)!;

    sealed class View : RoleBase
    {
        public readonly List<int> Hurts = [];

        /// <summary>
        /// Keeps the reaction numbers the hero sends to its view, so tests can read them in order.
        /// </summary>
        public override void SetHurt(int back) => Hurts.Add(back);
    }
}
