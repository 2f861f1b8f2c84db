/*
 * Plays boss raids and checks when the beast casts its skills and what they hit. A skill test
 * calls Meet, which starts a raid and leaves the beast with the one skill, then casts it through
 * Boss.current and plays on until the effect shows. Tests of timing, following and boxes use
 * StartRaid and Await instead, so the beast keeps its own skills. AwaitEnd closes the attack tests
 * by checking that nothing is still in flight.
 */
using System.Numerics;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Fights.Tests;

/// <summary>What the raid's beast does with its skills, and when.</summary>
public sealed class BossSkillTests : RaidTest
{
    /// <summary>
    /// Each read creates another unit on the left team, so read it once per unit and keep the
    /// result.
    /// </summary>
    static NFServant Summoned => (NFServant)StageUnits.Create("YP_10190", new(2, -2, 0), Fight.teamL, CreateUnitParam.Create(1, 1, -1, 1, ""))!;

    static bool IsHurt => Fight.allRoles.Exists(static hero => hero.hp < hero.maxHp);

    /// <summary>
    /// A wall counts as hurt when it has lost health or when its record says it is destroyed.
    /// </summary>
    static bool IsCastleHurt => Fight.teamL.stages.Any(static wall => wall.hp < wall.maxHp || wall.GetInfo()!.destroyed);

    [Theory]
    [InlineData(99901)]
    [InlineData(99902)]
    [InlineData(99903)]
    [InlineData(99904)]
    [InlineData(99905)]
    [InlineData(99910)]
    [InlineData(99911)]
    public void Each_attack_reaches_the_heroes_or_their_walls_and_leaves_nothing_behind(int skill)
    {
        Meet(skill);
        Boss.current!.Attack(default, skill);
        PlayUntil(() => IsHurt || IsCastleHurt, 6);
        AwaitEnd();
    }

    [Fact]
    public void The_wheel_sweeps_summoned_units_away_but_not_shields()
    {
        Meet(99906);
        // Two reads give two separate units, alike but for the tag added next.
        var (turret, shield) = (Summoned, Summoned);
        shield.AddTag("护盾");
        Boss.current!.Attack(default, 99906);
        PlayUntil(() => turret.GetInfo()!.destroyed, 5);
        AwaitEnd();
        Assert.False(shield.GetInfo()!.destroyed);
    }

    [Fact]
    public void What_the_beast_has_called_falls_with_it()
    {
        Meet(99912);
        Boss.current!.Attack(default, 99912);
        // The killing blow must wait for the full count of three, or the later fall to zero would
        // prove nothing.
        PlayUntil(() => Fight.teamR.servants.Count == 3, 2);
        Beast!.Harm(NFHarmEvent.Create(1, 1, null, 1_000_000, Left, Beast!));
        PlayUntil(() => Fight.teamR.servants.Count == 0, 3);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_beam_passes_walls_and_ends_at_the_first_hero()
    {
        Meet(99901);
        Boss.current!.Attack(default, 99901);
        PlayUntil(() => IsHurt, 6);
        // The beam runs towards smaller X and its X scale is its length. Begun at X 10 with the
        // hero's right edge at 2, it should be 8 long, give or take 1.
        var beam = World.Find<BossSkill99901>()!.effectTrans.Transform;
        // The hero with the smallest share of health left is taken as the one that was hit.
        var hurt = Fight.allRoles.MinBy(static hero => hero.hp / hero.maxHp)!;
        Assert.Equal(beam.Position.X - hurt.nfCollider.colls[0].Bounds.Max.X, beam.LocalScale.X, 1f);
        Assert.True(Fight.teamL.stages.Count == 0 || hurt.heart!.Position.X < beam.Position.X);
    }

    /// <summary>It begins forty units from it.</summary>
    [Fact]
    public void A_level_spear_reaches_its_target()
    {
        Meet(99905);
        Boss.current!.Attack(default, 99905);
        // Until the spear exists the comparison is with null and therefore false, so the wait
        // covers both its appearance and its growth.
        PlayUntil(static () => World.Find<BossSkill99905_1>()?.effectTrans.Transform.LocalScale.X >= 40, 6);
    }

    [Fact]
    public void A_heavy_blow_answers_to_a_loss_of_health_just_once()
    {
        StartRaid(bossId: 1);
        Await();
        var casts = new List<int>();
        // Subscribed after the beast has come, so casts before this moment are not in the list.
        Beast!.OnUseSkill += use => casts.Add(use.skillId);
        Beast.Harm(NFHarmEvent.Create(1, 1, null, Beast.maxHp * .2f, Left, Beast));
        Play(.2);
        Assert.Empty(casts);
        // Together with the first blow this makes nine tenths of its full health, and one cast
        // must answer it.
        Beast.Harm(NFHarmEvent.Create(1, 1, null, Beast.maxHp * .7f, Left, Beast));
        Play(.2);
        Assert.Equal([99912], casts);
    }

    [Fact]
    public void The_beast_keeps_to_the_times_of_its_skills()
    {
        StartRaid(bossId: 1);
        Await();
        var (casts, start) = (new List<(int Skill, double Second)>(), QelFixedUpdateManager.time);
        Beast!.OnUseSkill += use => casts.Add((use.skillId, Math.Round(QelFixedUpdateManager.time - start)));
        Play(36);
        // Rounded cast times lie one second before a multiple of the period: 6, 13, 20 for skill
        // 99901 and 4, 9, 14 for the other.
        Assert.All(casts, static cast => Assert.Equal(0, (cast.Second + 1) % (cast.Skill == 99901 ? 7 : 5)));
        // Not every slot may be used. Casts of 99901 need 10 seconds between them, so with slots 7
        // apart the next is at least 14 later; the other skill needs 6, which makes 10.
        foreach (var skill in casts.GroupBy(static cast => cast.Skill))
            foreach (var (one, next) in skill.Zip(skill.Skip(1))) Assert.True(next.Second - one.Second >= (skill.Key == 99901 ? 10 : 6));
        // Also guards the checks above, which would pass on an empty list.
        Assert.Equal(2, casts.DistinctBy(static cast => cast.Skill).Count());
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(11, 1)]
    public void It_follows_the_weaker_hero_or_who_has_hurt_it_more(int bossId, int followed)
    {
        StartRaid(bossId);
        Await();
        // Hero 0 becomes the weaker one and hero 1 the one who did harm, so the two rules point to
        // different heroes.
        Fight.allRoles[0].hp /= 2;
        Beast!.Harm(NFHarmEvent.Create(1, 1, null, 50, Fight.allRoles[1], Beast));
        // Hung in the air without gravity, the followed hero has a height of his own, and the
        // beast's height shows whom it follows.
        Fight.allRoles[followed].PlaceAt(new(-6, 8, 0));
        Fight.allRoles[followed].trans!.Gravity = 0;
        Play(2);
        Assert.InRange(Beast!.heart!.Position.Y, Fight.allRoles[followed].heart!.Position.Y - .7f, Fight.allRoles[followed].heart!.Position.Y + .7f);
    }

    [Fact]
    public void Lost_layers_and_its_death_drop_boxes_that_fly_to_the_counter()
    {
        StartRaid(bossId: 1);
        Await();
        // The blows add up to .9 of full health. They leave it alive with three boxes dropped, and
        // its death brings the fourth.
        foreach (var share in (float[])[.3f, .6f]) Beast!.Harm(NFHarmEvent.Create(1, 1, null, Beast.maxHp * share, Left, Beast));
        Play(.2);
        Assert.Equal(3, World.FindAll<BoxInBossBattle>().Count);
        Beast!.Harm(NFHarmEvent.Create(1, 1, null, 1_000_000, Left, Beast));
        PlayUntil(() => GameWidget.instance!.bossBoxes.Text == "x4", 8);
        Assert.Empty(World.FindAll<BoxInBossBattle>());
    }

    /// <summary>Waits for the beast.</summary>
    void Await()
    {
        // Beast is null until it has arrived, so nothing may touch it before this wait.
        PlayUntil(() => Beast is not null, 20);
        Play(.2);
    }

    /// <summary>Waits for a beast that has this skill alone.</summary>
    void Meet(int skill)
    {
        // A beast whose own clock doesn't cast the skill.
        StartRaid(bossId: skill is 99901 or 99903 ? 6 : 1);
        Await();
        // Replaces the skills only after Await, because there is no beast to give them to before.
        Beast!.LoadSkills([skill]);
        // Until it has come down to the heroes.
        Play(1.5);
    }

    /// <summary>
    /// Call it after the attack has shown its effect: before anything is launched the counts are
    /// zero too and the wait would end at once.
    /// </summary>
    void AwaitEnd()
    {
        PlayUntil(() => Fight.teamR.rangeitems.Count + Fight.teamR.arrows.Count == 0, 12);
        Play(.2);
        Assert.False(Beast!.IsSelfHoldState);
        Assert.Empty(Errors);
    }
}
