/*
 * Checks the passive talents of the heroes, with Left as the hero under test and Right as an idle
 * opponent. Begin starts the fight and removes chance and automatic attacks; Awaken and Summon
 * both call it themselves and then bring on the awakening or a servant. The tests read buffs,
 * servants and status values, or collect hits through events on the heroes. Hit doesn't advance
 * the fight, so a Play or PlayUntil has to follow before the effect is read.
 */
using System.Collections;
using System.Numerics;
using Keepfall.Game;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Skills.Tests;

public sealed class HeroPassiveTests : FightTest
{
    const int Cat = 100002, Archer = 100003, NightKnight = 100004, Raider = 100006, Paladin = 100008, Witch = 100009;
    /// <summary>
    /// A wait that outlasts an awakening: after it the guard, the lance and the bat must be gone.
    /// </summary>
    const double AwakeningSeconds = 12.5;

    static void Hit(NFUnit from, NFHarmableUnit target, float amount) => target.Harm(NFHarmEvent.Create(1, 1, null, amount, from, target));

    static bool Carries(NFUnit unit, string buff) => unit.GetInfo()!.nowBuffs.Exists(record => record.templateId == buff);

    /// <summary>
    /// Given skills go both into the deck behind the 0 and onto the buttons; without any, the deck
    /// is just 0.
    /// </summary>
    static void Begin(int hero, string skills = "")
    {
        Start(new(hero, skills == "" ? "0" : $"0,{skills}", Level: 3) { Buttons = skills }, type: GamePara.FIGHT_TYPE_SINGLE);
        Fight.baseCritChance = -1;
        // Does nothing if the opponent has no such component.
        Right.Get<New1v1AI>()?.StopAI();
        NFController.current!.canAutoAttack = false;
    }

    static void Awaken(int hero)
    {
        Begin(hero);
        // Leaves the hero at 35 percent, which sets off the awakening: from 1000 of 1000 the blow
        // is 650 and 350 remain.
        Hit(Left, Left, Left.hp - .35f * Left.maxHp);
        Play(1);
    }

    [Theory]
    [InlineData(100001, SKILLCD), InlineData(Cat, GETHARM), InlineData(NightKnight, SPEEDRATE), InlineData(100005, NORMALATTACKCD)]
    [InlineData(Raider, GETHARM), InlineData(100007, NORMALATTACKCD)]
    public void A_bonus_does_not_stack_and_ends_with_its_buff(int hero, NFUnit.StatusType status)
    {
        Awaken(hero);
        var buff = Left.GetInfo()!.nowBuffs.Find(record => record.templateId == Left.baseInfo.GetVal("passivebuff", ""))!.unit!;
        var awake = Left.GetStatusP<float>(status);
        // Makes sure that there is a bonus at all; otherwise the two comparisons below would hold
        // for a hero without one.
        Assert.NotEqual(1, awake, .01f);

        // Sends the trigger a second time by hand. A stacking bonus would change the value, so the
        // comparison is exact.
        buff.NoticeEvent("Trigger", buff.actionTrees[0]);
        Play(.2);
        Assert.Equal(awake, Left.GetStatusP<float>(status));

        // Ends the bonus by way of its buff, not by waiting, and the status must return to 1.
        buff.MyDestroy(NFDestroyEvent.OfItself(buff));
        Play(.2);
        Assert.Equal(1, Left.GetStatusP<float>(status), .001f);
        Assert.Empty(Errors);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void The_guard_takes_the_hits_until_it_breaks_or_leaves(bool broken)
    {
        Awaken(Paladin);
        var guard = Fight.teamL.servants.Single(servant => servant.templateId == "YP_01100");
        var hp = Left.hp;
        Hit(Right, Left, 50);
        Play(.2);
        Assert.Equal((hp, guard.maxHp - 50), (Left.hp, guard.hp));

        // The guard has already lost 50, so a blow of its full health is more than enough.
        if (broken) Hit(Right, guard, guard.maxHp);
        Play(broken ? .5 : AwakeningSeconds);
        Hit(Right, Left, 50);
        Play(.2);

        // With the guard gone by either way, the same blow of 50 reaches the hero undiminished.
        Assert.Equal(hp - 50, Left.hp, .01f);
        Assert.DoesNotContain(Fight.teamL.servants, servant => servant.templateId == "YP_01100");
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(Paladin, 2, "YP_01100")]
    [InlineData(NightKnight, 3, "YP_01170")]
    public void The_helper_of_an_awakening_comes_though_only_the_other_client_saw_its_begin(int hero, int node, string helper)
    {
        // Begin and not Awaken: the hero stays unawakened here, so the helper can come from the
        // other client's message alone.
        Begin(hero);
        var buff = Left.GetInfo()!.nowBuffs.Find(record => record.templateId == Left.baseInfo.GetVal("passivebuff", ""))!.unit!;
        // Imitates that message: the new unit's id nested in two arrays, and the run count of the
        // tree.
        var late = new Hashtable { [NFActionSync.K_BBVAL] = new object?[] { new object?[] { NFUnit.GetID() } }, [NFActionSync.K_TreeRunCount] = 2 };
        List<string?> made = [];
        // Has to listen before the message is received, or the creation could be missed.
        Fight.OnCreateUnit += record => made.Add(record.templateId);
        ((NFActionSync)buff.actionTrees[0].actions[node]).Recive(late, syncId: 1, isOwn: false);
        Play(.2);
        Assert.Contains(helper, made);
        Assert.Empty(Errors);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Armour_bursts_with_each_lost_star_unless_it_is_broken_already(bool whole)
    {
        Begin(Cat);
        Left.GetInfo()!.nowBuffs.Find(static record => record.templateId == NFRole.AwakeningBuffId)!.unit!.SetP("可以爆盔神罗天征", whole);
        foreach (var health in (float[])[.6f, .3f])
        {
            // Health is set directly, so the burst has to answer to the level of health and not to
            // a blow.
            Left.hp = health * Left.maxHp;
            Play(.3);
            Assert.Equal(whole,
                Left.Object.FindAllBelow<FightEffect>().Exists(static effect => effect.Object.Name.Contains("ExplosiveArmor", StringComparison.Ordinal)));
            // Gives the first burst time to vanish, so that the second round doesn't find the old
            // effect.
            Play(2);
        }
        Assert.Equal(2, Left.hpStar);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_lance_curses_and_leaves_with_the_bat()
    {
        Awaken(NightKnight);
        PlayUntil(() => Carries(Right, "BF_01170"));
        Play(AwakeningSeconds);

        Assert.False(Carries(Right, "BF_01170"));
        Assert.DoesNotContain(Fight.teamL.servants, servant => servant.templateId is "YP_01170" or "YP_01171");
        Assert.Empty(Errors);
    }

    [Fact]
    public void Where_there_is_no_enemy_hero_the_awakened_cat_goes_on_looking_for_one()
    {
        Begin(Cat);
        // The list must be emptied between Begin and the blow, which is why this test doesn't use
        // Awaken.
        Fight.teamR.roles.Clear();
        Hit(Left, Left, Left.hp - .35f * Left.maxHp);
        Play(2);
        Assert.False(Carries(Right, "BF_100703"));
        // The awakening is already two seconds old, so a buff now shows that the search was still
        // going on.
        Fight.teamR.roles.AddLast(Right);
        Play(1);
        Assert.True(Carries(Right, "BF_100703"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_fifth_dart_bursts_the_poison()
    {
        Begin(Cat);
        List<float> poison = [];
        // Hits by the dart itself are entered as 0, which leaves the poison as the entries that
        // count.
        Right.OnHPRealChanged += (_, hit, _) => poison.Add(hit.from?.templateId == "JS_10202" ? 0 : hit.valueBase);
        for (var dart = 0; dart < 5; dart++)
        {
            Left.Attack(Left.attackInfo!, Right.heart!.Position.XY());
            Play(1.5);
        }
        Play(2);

        // The burst is 44 * .8 = 35.2 and must occur exactly once among the recorded hits.
        Assert.Single(poison, harm => MathF.Abs(harm - 44 * .8f) < .1f);
        Assert.False(Carries(Right, "BF_00001"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_moon_makes_one_arrow_critical_within_its_cooldown()
    {
        Begin(Archer, "20010");
        List<bool> crits = [];
        // Begin has set the base chance to -1, so a critical hit here is the passive's doing.
        Right.OnHPRealChanged += (_, hit, _) => crits.Add(hit.isCrit);
        var volley = Left.GetSkillInfo(20010, 0)!;
        for (var cast = 0; cast < 3; cast++)
        {
            Left.energy = 10;
            // Cooldown and energy are restored by hand so that three volleys fit into a few
            // seconds, and just one arrow of them may be critical.
            volley.nowCdTime = 0;
            Left.Attack(volley, Right.heart!.Position.XY());
            Play(2);
        }
        Play(3);

        Assert.Single(crits, crit => crit);
        Assert.Empty(Errors);
    }

    [Theory, InlineData(Raider, 31010, 2), InlineData(Witch, 31030, .9f)]
    public void A_talent_shortens_the_cooldown_once_also_after_a_cast(int hero, int skillId, float seconds)
    {
        Begin(hero, $"{skillId},20010");
        var skill = Left.GetSkillInfo(skillId, 0)!;
        Left.energy = 10;
        Left.Attack(skill, new Vector2(0, 8));
        Play(1.5);
        // Read after the cast, so that the reduction is measured on a cooldown already set.
        var before = skill.nowCdTime;

        // The raider's talent answers to a blow of a tenth of his health, the witch's to the cast
        // of another card.
        if (hero == Raider) Hit(Right, Left, Left.maxHp / 10);
        else Left.Attack(Left.GetSkillInfo(20010, 0)!, new Vector2(0, 8));
        PlayUntil(() => skill.nowCdTime < before, 1);

        // A reduction applied twice would show as 4 instead of 2, or 1.8 instead of .9.
        Assert.Equal(before - seconds, skill.nowCdTime, .01f);
        Assert.Empty(Errors);
    }

    [Theory, InlineData(100005, 2), InlineData(100001, 1)]
    public void Only_the_double_string_shoots_two_arrows_at_once(int hero, int arrows)
    {
        Begin(hero);
        Left.Attack(Left.attackInfo!, new Vector2(0, 8));
        PlayUntil(() => Left.team!.arrows.Count > 0, 1);
        // Leaves time for a second arrow to appear after the first has been seen.
        Play(.3);
        Assert.Equal(arrows, Left.team!.arrows.Count);
    }

    [Fact]
    public void The_evening_wind_turns_away_one_hit_and_needs_time_for_the_next()
    {
        Begin(100012);
        Play(12.5);
        // Select is lazy, so the three blows fall while the result is compared, half a second
        // apart. The first costs nothing and the next two cost the full 40.
        Assert.Equal([0, 40, 40], Enumerable.Range(0, 3).Select(_ =>
        {
            var before = Left.hp;
            Hit(Right, Left, 40);
            Play(.5);
            return before - Left.hp;
        }));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_plated_servant_is_unhurt_until_the_plating_wears_off()
    {
        var servant = Summon(100001);
        Hit(Right, servant, servant.maxHp / 10);
        Play(.2);
        Assert.Equal(servant.maxHp, servant.hp);
        Play(5);
        // The same blow as before, so that only the time passed can explain the loss.
        Hit(Right, servant, servant.maxHp / 10);
        Play(.2);
        Assert.True(servant.hp < servant.maxHp);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_maple_fire_lights_only_his_own_arrows()
    {
        var gunner = Summon(100005);
        Hit(Left, Left, Left.hp - .35f * Left.maxHp);
        Play(1);
        Dictionary<NFUnitInfo, bool> lit = [];
        for (var i = 0; i < 80; i++)
        {
            Left.Attack(Left.attackInfo!, new Vector2(0, 8));
            Play(.1);
            // Once an arrow of a shooter has carried the buff, his entry stays true. The arrows
            // are sampled every tenth of a second for 80 rounds, as they come and go.
            foreach (var arrow in Left.team!.arrows) lit[arrow.creater!] = lit.GetValueOrDefault(arrow.creater!) || Carries(arrow, "BF_01161");
        }
        // The indexer throws for a missing key, so both the hero and the gunner must have shot.
        Assert.Equal((true, false), (lit[Left.GetInfo()!], lit[gunner.GetInfo()!]));
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_paladins_servants_appear_before_the_gate()
    {
        var servant = Summon(Paladin);
        // Summon aims at the hero's own heart, yet the servant has to stand in this stretch.
        Assert.InRange(servant.Transform.Position.X, -6.1f, -2.9f);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Servants_rage_at_intervals()
    {
        var servant = Summon(100011);
        var usual = servant.GetStatusP<float>(SERVANTATTACKSPEED);
        PlayUntil(() => servant.GetStatusP<float>(SERVANTATTACKSPEED) > 1.1f * usual, 13);
        // The rage must end as well, and the speed return to exactly the value read at the start.
        PlayUntil(() => servant.GetStatusP<float>(SERVANTATTACKSPEED) == usual, 4.5);
        Assert.Empty(Errors);
    }

    /// <summary>Lets the hero play the mushroom gunner at the back of his castle.</summary>
    NFHarmableUnit Summon(int hero)
    {
        const int Card = 20053;
        Begin(hero, $"{Card}");
        Left.energy = 10;
        Left.Attack(Left.GetSkillInfo(Card, 0)!, Left.heart!.Position.XY());
        PlayUntil(() => Left.team!.servants.Any(servant => servant.templateId == $"YP_{Card}"), 3);
        return Left.team!.servants.First(servant => servant.templateId == $"YP_{Card}");
    }

    [Fact]
    public void The_cubes_fury_awakens_the_hero_for_a_while()
    {
        Begin(Archer);
        var id = NFUnit.GetID();
        var param = CreateUnitParam.TreeCreate(id, Left, Left.skillTrees.Values.First(), 1);
        // The buff is added directly under a new id, without a card being played. The hero keeps
        // his health, so his awakened state comes from this buff and must end with it.
        NFA_NotificationAddBuff.AddBuff(
            NFNotificationAddBuffEvent.Create(Left.GetInfo()!, Left.GetInfo()!, "BF_00050", null, id, Left.clientId, TeamType.Left, param));
        Play(.5);
        var canvas = NFCamera.current!.canvas!.Object;
        Assert.NotNull(canvas.Child("awaken-tip"));
        Assert.True(Left.ArousalState);

        Play(8);
        Assert.Null(canvas.Child("awaken-tip"));
        Assert.False(Carries(Left, "BF_00050"));
        Assert.False(Left.ArousalState);
        Assert.Empty(Errors);
    }
}
