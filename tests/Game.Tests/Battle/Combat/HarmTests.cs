/*
 * Checks what a hit does to health, from rates, tags and crits to limits, death and resurrection,
 * and how the number and the flash show it. Most tests spawn an attacker and a victim from rows,
 * strike through Hit, which applies harm at once, and compare the health left of the default 100.
 * Where an effect waits for the relay or for time, they run Relay, Play or the world first.
 */
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game.Tests;

public class HarmTests : CombatTest
{
    /// <summary>
    /// Losses are rounded up: 12.2 takes 13 and .7 takes 1. A crit takes 1.5 times the amount, and
    /// a getharm of 0.1 is held at the limit of .3. For depend=1 the two rates add up, 40 * (.75 +
    /// 1.5 - 1) = 50, while for the normal attack of depend=4 only getharm counts, 40 * .75 = 30.
    /// With isnodie a hit of 101 on 100 health takes nothing, yet one of exactly 100 takes it all.
    /// </summary>
    [Theory]
    [InlineData("", "", 12.2f, 87)]
    [InlineData("", "", .7f, 99)]
    [InlineData("critrate=1.95", "", 10, 85)]
    [InlineData("", "getharm=0.1", 100, 70)]
    [InlineData("depend=1", "getharm=0.75 getskillharm=1.5", 40, 50)]
    [InlineData("depend=4", "getharm=0.75 getskillharm=1.5", 40, 70)]
    [InlineData("tags=stone", "tags=shield,tough", 40, 95)]
    [InlineData("", "tags=shield", 40, 60)]
    [InlineData("", "ignoreharm=true", 40, 100)]
    [InlineData("", "isnodie=true", 101, 100)]
    [InlineData("", "isnodie=true", 100, 0)]
    [InlineData("", "id=YP_Stage110", 40, 100)]
    public void Rates_and_statuses_decide_what_a_hit_takes(string attacker, string target, float amount, float left)
    {
        // Rates multiply: stone against shield and tough takes 40 * .5 * .25 = 5. From an attacker
        // without stone the shield alone lets the full 40 through.
        GamePara.endHarmRateDic = new() { ["shield"] = ("stone", .5f), ["tough"] = ("Default", .25f) };
        var victim = Spawn<NFServant>(TeamType.Right, target);
        Hit(Spawn<NFServant>(TeamType.Left, attacker), victim, amount);
        Assert.Equal(left, victim.hp);
    }

    [Fact]
    public void A_hit_is_applied_once_the_relay_hands_it_back_and_only_if_this_client_decides_the_attacker()
    {
        var victim = Spawn<NFServant>(TeamType.Right);
        victim.Harm(NFHarmEvent.Create(1, 1, null, 10, Spawn<NFServant>(TeamType.Left), victim));
        // This attacker belongs to client 1, so its 50 is dropped and only 10 is lost after the
        // relay.
        victim.Harm(NFHarmEvent.Create(1, 1, null, 50, Spawn<NFServant>(TeamType.Left, client: 1), victim));
        Assert.Equal(100, victim.hp);
        Relay();
        Assert.Equal(90, victim.hp);
    }

    [Fact]
    public void One_seed_rolls_the_same_crits_twice()
    {
        var (attacker, victim) = (Spawn<NFServant>(TeamType.Left, "critrate=1.45"), Spawn<NFServant>(TeamType.Right));
        var first = Rolls(7);
        Assert.InRange(first.Count(crit => crit), 70, 130);
        Assert.Equal(first, Rolls(7));
        Assert.NotEqual(first, Rolls(8));

        bool[] Rolls(int seed)
        {
            // The seed is set before the fight is replaced, so the 200 events are made in a fight
            // that began after it. They are not applied; isCrit can be read as soon as Create
            // returns.
            Rng.Seed(seed);
            NFFight.current!.DestroyNow();
            new SceneObject("fight").Add<NFFight>();
            return [.. Enumerable.Range(0, 200).Select(_ => NFHarmEvent.Create(1, 1, null, 1, attacker, victim).isCrit)];
        }
    }

    [Fact]
    public void Listeners_can_change_the_crit_dodge_the_hit_or_fail()
    {
        var (attacker, victim) = (Spawn<NFServant>(TeamType.Left, "critrate=2"), Spawn<NFServant>(TeamType.Right));
        attacker.OnAttack += attack =>
        {
            attack.critHamrAddRate = 3;
            attack.addTag.Add("fire");
        };
        Assert.Equal("servant,fire", $"{Hit(attacker, victim, 10).tags}");
        Assert.Equal(70, victim.hp);

        // The first listener sets its 3 again before this one throws, but that change is lost as
        // well: the crit falls back to 1.5 times, and 70 becomes 55.
        attacker.OnAttack += _ => throw new InvalidOperationException();
        Hit(attacker, victim, 10);
        Assert.Equal(55, victim.hp);
        Assert.StartsWith("拦截无法处理异常", Assert.Single(Errors));

        victim.OnHarm += harm => harm.isDodge = true;
        Hit(victim, victim, 10);
        Assert.Equal(55, victim.hp);
    }

    [Fact]
    public void The_ignore_budget_is_spent_on_the_main_amount_first_and_never_on_healing()
    {
        var (attacker, victim) = (Spawn<NFServant>(TeamType.Left), Spawn<NFServant>(TeamType.Right));
        attacker.AddPConver(ADDITIONHARM, 3f);
        attacker.AddPConver(ADDITIONHARM, 4f);
        // The budget of 10 covers the 6 and leaves 4 for the additions of 3 + 4, so 3 health is
        // lost. The heal below rounds 7.4 down to 7, and the additions then heal too.
        victim.AddPConver(IGNORESOILDHARM, 10f);
        Hit(attacker, victim, 6);
        Assert.Equal(97, victim.hp);
        victim.hp = 50;
        Hit(attacker, victim, -7.4f);
        Assert.Equal(50 + 7 + 3 + 4, victim.hp);
    }

    [Fact]
    public void Health_stays_between_its_floor_and_its_sealed_cap()
    {
        var (attacker, victim) = (Spawn<NFServant>(TeamType.Left), Spawn<NFServant>(TeamType.Right));
        List<float> heard = [];
        victim.OnHPChanged += heard.Add;
        victim.OnHPRealChanged += (_, _, lost) => heard.Add(lost);
        victim.lockHPValue = 90;
        // From 100 the hit would leave 70, but the floor is 90: one listener hears the 30 asked
        // for and the other the 10 really lost.
        Hit(attacker, victim, 30);
        Assert.Equal([30, 10], heard);

        victim.lockHPValue = -1;
        // Sealing 30 of 100 puts the cap at 70, so at 90 health even a heal of 5 brings the unit
        // down to it.
        victim.AddPConver(SEALHPUPPERLIMIT, 30f);
        Hit(attacker, victim, -5);
        Assert.Equal(70, victim.hp);
        Hit(attacker, victim, 500, change: harm => harm.notDestroyTarget = true);
        victim.lockHP = true;
        Hit(attacker, victim, 500);
        Assert.Equal(1, victim.hp);
    }

    [Fact]
    public void A_unit_dies_at_zero_and_comes_from_the_pool_healthy()
    {
        var (attacker, victim) = (Spawn<NFServant>(TeamType.Left), Spawn<NFServant>(TeamType.Right));
        NFDestroyEvent? death = null;
        victim.OnMyDestroy += e => death = e;
        Hit(attacker, victim, 100, "fire");
        Relay();
        Assert.Equal((attacker.GetInfo(), "fire,servant", false), (death!.from, $"{death.tags}", victim.Active));
        Assert.Empty(Fight.teamR.servants);

        var atStart = 0f;
        // Health has to be full again by the time start listeners run, not just once Start has
        // returned.
        victim.OnMyStart += _ => atStart = victim.hp;
        Start(victim, 77, victim.baseInfo);
        Assert.Equal(100, atStart);
        Assert.Equal([victim], Fight.teamR.servants);
    }

    [Fact]
    public void A_resurrecting_unit_ignores_hits_and_gets_up_with_the_share_asked_for()
    {
        var (attacker, victim) = (Spawn<NFServant>(TeamType.Left), Spawn<NFServant>(TeamType.Right, "isresurrect=true"));
        victim.OnStartResurrect += (_, wait) => wait + .5f;
        // A listener gets the wait that the one before it returned. From 0 this makes (0 + .5) * 2
        // = 1 second, between the .8 and the 1.2 seconds played; the other order would end after
        // .5.
        victim.OnStartResurrect += (_, wait) => wait * 2;
        victim.OnEndResurrect += (_, _) => .4f;
        Hit(attacker, victim, 150);
        Play(.8f);
        Hit(attacker, victim, 150);
        Assert.Equal((1, true), (victim.hp, victim.resurrecting));
        Play(.4f);
        Assert.Equal((40, false, true), (victim.hp, victim.resurrecting, victim.Active));
    }

    [Theory]
    [InlineData(100004, "BF_33100", 100)]
    [InlineData(100004, "BF_01170", 100)]
    [InlineData(100004, "BF_01171", 90)]
    [InlineData(100001, "BF_33100", 90)]
    public void A_curse_keeps_a_unit_and_its_projectiles_from_hurting_servants_but_not_stages(int hero, string buff, float left)
    {
        var caster = new SceneObject("hero").Add<NFRole>();
        caster.roleid = hero;
        // Buff passes no creator, so the hero matters to the curse only by being in allRoles.
        Fight.allRoles.Add(caster);
        var (cursed, servant, wall) = (Spawn<NFServant>(TeamType.Left), Spawn<NFServant>(TeamType.Right), Spawn<NFStage>(TeamType.Right));
        Buff(cursed, "id=" + buff);
        var told = 0f;
        // Listeners hear of the full 5 + 5 even when the curse leaves health at 100.
        servant.OnHarm += harm => told += harm.value;
        Hit(cursed, servant, 5);
        Hit(Spawn<NFArrow>(TeamType.Left, creator: cursed), servant, 5);
        Hit(cursed, wall, 10);
        Assert.Equal((left, 10, 90), (servant.hp, told, wall.hp));
    }

    [Fact]
    public void Exploration_fights_scale_damage_by_the_gap_in_levels()
    {
        var (attacker, victim) = (Spawn<NFServant>(TeamType.Left), Spawn<NFServant>(TeamType.Right));
        Fight.fightType = GamePara.FIGHT_TYPE_SIMPLE_PVE;
        GamePara.pve_lv_yazhi = [Row("quality=1 level_start=1 level_end=9 param=2 top=3 bottom=0.1")];
        victim.unitLevel = 2;
        Hit(attacker, victim, 40);
        Assert.Equal(90, victim.hp);
        // The hit before fits a factor of (1 / 2) squared = .25, as 40 took 10. Level 9 against 2
        // would give 4.5 squared, so the factor stops at the row's top of 3 and 10 takes 30.
        Hit(attacker, victim, 10, change: harm => harm.skillLv = 9);
        Assert.Equal(60, victim.hp);
    }

    /// <summary>
    /// The hero has 1000 health, so 300, 200 and 40 weigh 30, 20 and 4 percent. A negative amount
    /// is green even when it is a crit.
    /// </summary>
    [Theory]
    [InlineData(300, false, 1, "zhongshang None 1.7")]
    [InlineData(200, true, 1, "baoji None 1.2")]
    [InlineData(200, false, 5, "red Big 0.7")]
    [InlineData(40, false, 1, "red Small 0.7")]
    [InlineData(-7.4f, true, 1, "green None 0.7")]
    public void A_number_on_a_hero_is_styled_by_its_weight(float amount, bool crit, int level, string style)
    {
        var hero = new SceneObject("hero").Add<NFRole>();
        hero.SetHealth(1000);
        var number = new HarmNumber(amount, crit, level);
        Assert.Equal(style, FormattableString.Invariant($"{number.StyleOn(hero).Color} {number.StyleOn(hero).Hit} {number.Scale}"));
    }

    [Fact]
    public void The_flash_follows_the_size_of_the_hit_and_ignores_one_right_after_it()
    {
        var attacker = Spawn<NFServant>(TeamType.Left);
        var victim = Spawn<NFServant>(TeamType.Right, "hp=1000", equip: body => body.Add<AddColorControl>());
        victim.useFlashWhite = true;
        Hit(attacker, victim, 100);
        // This hit lands while the first flash still runs, so the colour below is still that of
        // the hit of 100.
        Hit(attacker, victim, 500);
        Assert.Equal(1.75f, victim.addColorControl!.Color.R, .001f);
        World.RunFor(.6f);
        Assert.Equal(1, victim.addColorControl.Color.R);
    }
}
