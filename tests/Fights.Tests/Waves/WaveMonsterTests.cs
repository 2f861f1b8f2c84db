/*
 * Sets up small waves and checks what their monsters call, drop, destroy and leave behind, and how
 * pausing, stopping and reuse treat them. A test builds its level with Wave, starts it with Begin,
 * wounds monsters through Wound and then plays on until the effect can be seen. Counts come either
 * from the world's events, which are subscribed to after Begin, or from its entities and its
 * record of lost machines. Two tests write or read rows of the game's monster table by id.
 */
using Keepfall.Game;

namespace Keepfall.Fights.Tests;

/// <summary>What the monsters of the waves do, and what a fight against them does to the rest of the game.</summary>
public sealed class WaveMonsterTests : WaveTest
{
    /// <summary>
    /// Ids of monsters in the game's table, except for Gun, which is a castle with one machine at
    /// 5,0.
    /// </summary>
    const int Slime = 101, Cone = 102, Wolf = 105, Raider = 109, Golem = 110, Queen = 112, Wisp = 306, Demon = 312;
    const string Gun = "7007@5,0";

    /// <summary>Some seconds pass after each wound, which is given in percent of the full health.</summary>
    [Theory]
    [InlineData(Golem, "100", "slime 2")]
    [InlineData(Queen, "40,20", "queen-larva 10 royal-sting 5")]
    [InlineData(Demon, "100", "wisp 4")]
    [InlineData(Raider, "100", "pan-bomb 1")]
    public void Monsters_call_and_drop_others_when_hurt_and_when_they_die(int monster, string wounds, string made)
    {
        Dictionary<string, int> others = [];
        Begin(new NewPveData { monsterDatas = [Wave(monster, x: 2)] }, new(Castle: Castle(Gun)));
        var caller = Monsters.Single();
        // Subscribed after the wave has come, so the caller's own creation isn't counted. Servants
        // count in any case, other entities only if the caller made them. The inner "made" is the
        // new unit and hides the expected text.
        Waves.createEvent += creation =>
        {
            var made = creation.createUnit!.unit!;
            if (made is NFServant || made.Get<TSEntity>()!.GetTsComponent<BaseInfoComponent>(findAdd: true)!.createEntity == caller)
                others[made.templateId!] = others.GetValueOrDefault(made.templateId!) + 1;
        };
        foreach (var wound in wounds.Split(','))
        {
            // Both wounds are shares of the full health, not of what is left: "40,20" takes 60
            // percent in all.
            Wound(caller, int.Parse(wound) / 100f);
            Play(4);
        }
        // Sorted by id, so the expected text doesn't depend on which was created first.
        Assert.Equal(made, string.Join(' ', others.OrderBy(static other => other.Key).Select(static other => $"{other.Key} {other.Value}")));
        Assert.Empty(Errors);
    }

    [Fact]
    public void What_a_row_leaves_open_is_left_out_and_the_rest_keeps_its_conditions()
    {
        const int Id = 9001;
        // A copy of the wisp's row in which each list has two entries parted by "|", and the first
        // is to be left out. The skill that remains is the second, so it must go with "0,1" and
        // "0"; if the conditions moved up, it would get "9,9" and "9".
        GamePara.pveMonster[Id] = new(GamePara.pveMonster[Wisp])
        {
            ["attack_Info"] = "999,attack,2,0.34,bolt,1,0|1,attack,2,0.34,bolt,1,0",
            ["skill_info"] = "0|1:attack:0:leap:1:0.1,40,9,360,0*0*0",
            ["skill_start_condition"] = "9,9|0,1",
            ["skill_stop_condition"] = "9|0",
            ["effect_info"] = ",0,1,0*0*0,1,1|smoke-puff,1,1,0*0*0,5,1",
        };
        Begin(Wave(Id, x: 2));
        var (monster, health) = (Monsters.Single(), Left.hp);
        // Waiting for the hero to lose health shows that the remaining attack works.
        PlayUntil(() => Left.hp < health);
        Assert.Equal((1, 1),
            (monster.GetTsComponent<FarAttackComponent>()!.farAttackInfoList.Count, monster.GetTsComponent<DoubleHitComponent>()!.doubleHitList.Count));
        // The puff must be missing while the monster lives and appear within a second of its
        // death.
        Assert.DoesNotContain(Waves._EntityList, static entity => entity.entityName == "smoke-puff");
        Wound(monster, 1);
        PlayUntil(static () => Waves._EntityList.Exists(static entity => entity.entityName == "smoke-puff"), 1);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_level_ends_only_when_those_are_beaten_that_a_death_has_called()
    {
        Begin(new NewPveData { monsterDatas = [Wave(Golem, x: 8)], endTask = [1, 2] });
        Wound(Monsters.First(), 1);
        Play(4);
        // The golem's death has called two slimes, and the level must stay open until they are
        // beaten as well.
        Assert.Equal((2, false), (Monsters.Count(), Fight.fightEnd));
        foreach (var slime in Monsters.ToArray()) Wound(slime, 1);
        PlayUntil(static () => Fight.fightEnd, 3);
        Assert.Equal(1, Fight.Result!["isWin"]);
    }

    [Fact]
    public void A_machine_that_a_monster_destroys_is_lost_once()
    {
        Begin(new NewPveData { monsterDatas = [Wave(Cone, x: -3, count: 2, attack: 100)] }, new(Castle: Castle(Gun)));
        PlayUntil(static () => Waves.EndTasks.destroyCastleNumber.Count > 0);
        // The loss is in the record already; two more seconds with both monsters about show that
        // it isn't entered again.
        Play(2);
        Assert.Equal([(7007, 1)], Waves.EndTasks.destroyCastleNumber.Select(static lost => (lost.Key, lost.Value)));
    }

    [Fact]
    public void A_machine_that_burns_down_is_lost_too()
    {
        const int Fire = 2;
        Begin(new NewPveData { monsterDatas = [Wave(Slime, x: 12)] }, new(Castle: Castle(Gun)));
        var gun = Fight.teamL.servants.Single(static servant => servant.info.GetVal("dependcastle", 0) == 7007);
        // With one point left, the burning is enough to finish the machine, and no monster is near
        // to do it.
        gun.hp = 1;
        Waves.Find<VyrBuffComponent>()!.AddBuff(gun, Fire, 1, 1);
        Play(2);
        Assert.Equal([(7007, 1)], Waves.EndTasks.destroyCastleNumber.Select(static lost => (lost.Key, lost.Value)));
    }

    [Fact]
    public void One_monster_in_thirteen_drops_a_box_at_least_and_a_boss_always()
    {
        var boxes = 0;
        Begin(Wave(Slime, x: 12, count: 40), Wave(Golem, x: 14, boss: true));
        PlayUntil(static () => Monsters.Count() == 41);
        Play(.2);
        // Each box must carry the running number, so the count goes up before it is compared.
        Waves.boxEvent += (_, number) => Assert.Equal(++boxes, number);
        // The boss dies first and alone, so the one box counted next must be his.
        Wound(Monsters.Single(static monster => monster.entityName == "golem"), 1);
        Play(1.5);
        Assert.Equal(1, boxes);
        foreach (var slime in Monsters.Take(40).ToArray()) Wound(slime, 1);
        Play(3);
        // Whole-number division gives 4 to 11: the boss's box, plus at least 40 / 13 = 3 and at
        // most 40 / 4 = 10 from the slimes.
        Assert.InRange(boxes, 1 + 40 / 13, 1 + 40 / 4);
    }

    [Fact]
    public void A_monster_that_is_used_again_starts_clean()
    {
        Begin(Wave(Wolf, x: 10), Wave(Wolf, x: 10, time: 6));
        var first = Monsters.Single();
        Play(1);
        // Two halves, each rounded up by Wound, add up to at least the full health, so the wolf
        // dies of the second.
        Wound(first, .5f);
        Play(.1);
        Wound(first, .5f);
        PlayUntil(static () => !Monsters.Any());
        PlayUntil(static () => Monsters.Any());
        Play(1);
        var again = Monsters.Single();
        // The second wave must hand back the very same object, or the checks below would say
        // nothing about reuse.
        Assert.Same(first, again);
        var health = again.GetTsComponent<HpComponent>()!;
        Assert.Equal((health.maxHp, false), (health.hp, health.isDead));
        Assert.Equal("Forward", again.GetTsComponent<AnimationComponent>()!.currentAnimName);
        Assert.True(again.Transform.Position.X < 10, "it walks");
        // One servant in the team means that the first life has left no second unit behind.
        Assert.Single(Fight.teamR.servants);
        Wound(again, 1);
        PlayUntil(static () => !Monsters.Any());
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_pause_lasts_until_all_who_want_it_are_done_and_keeps_the_chosen_speed()
    {
        Begin(new NewPveData { monsterDatas = [Wave(Slime, x: 6), Wave(Wisp, x: 4)] }, new(Castle: Castle(Gun)));
        NewPveManager.SetTimeScale(2);
        Play(3);
        // Asked for twice, the pause has to outlast the first release: the state is compared after
        // that one and must not have moved.
        NewPveManager.PauseWorld(true);
        NewPveManager.PauseWorld(true);
        var held = State();
        Play(1);
        NewPveManager.PauseWorld(false);
        Play(1);
        Assert.Equal(held, State());
        Assert.True(Left.CantSkillState);
        NewPveManager.PauseWorld(false);
        Assert.False(Left.CantSkillState || Left.IsHoldState);
        var clock = Waves.recordRunTime;
        Play(1);
        // One second played must move the world's clock by 2, so the speed chosen before the pause
        // is back.
        Assert.Equal(2, Waves.recordRunTime - clock, 1);
        Assert.NotEqual(held, State());

        NewPveManager.PauseWorld(true);
        // Stopped in the middle of a pause, the fight must give back normal speed and the hero's
        // skills without a matching release.
        NewPveManager.StopFight();
        Assert.Equal((1, false), (Time.Scale, Left.CantSkillState));

        // Places and clock in one text, so a single comparison shows whether anything moved or
        // time ran.
        static string State() => string.Join(' ', Waves._EntityList.Select(static entity => entity.Transform.Position)) + Waves.recordRunTime;
    }

    [Fact]
    public void A_monster_stands_while_its_logic_is_stopped_and_goes_on_from_where_it_was_put()
    {
        const int Slime = 101;
        Begin(Wave(Slime, 12));
        var monster = Monsters.Single().Get<NFServant>()!;
        // Monsters walk towards smaller x, so start minus end is positive for a walk forward.
        float Way(float seconds)
        {
            var from = monster.Transform.Position.X;
            Play(seconds);
            return from - monster.Transform.Position.X;
        }

        var usual = Way(1);
        monster.AddPConver(NFUnit.StatusType.STOPLOGIC, true);
        Assert.Equal(0, Way(1), .05f);
        // Moved by 3 while it stands. If it sprang back to its old place on release, those 3 would
        // be added to its way and break the range of 80 to 120 percent.
        monster.PlaceAt(monster.Transform.Position + new System.Numerics.Vector3(3, 0, 0));
        monster.RemovePConver(NFUnit.StatusType.STOPLOGIC, true);
        Assert.InRange(Way(1), .8f * usual, 1.2f * usual);
    }
}
