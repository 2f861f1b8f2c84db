/*
 * Runs the skills, servants, areas, buffs and castle parts of the tables in real fights and checks
 * damage, durations, ranges and the absence of errors. Begin starts a fight between two heroes who
 * don't attack by themselves and have equal, very high health, so a change in health comes from
 * what the test sets off. Cast loads a skill if needed and fires it from the left hero. Castles
 * are written as "id@x,y" entries separated by spaces, and time passes only through Play and
 * PlayUntil.
 */
using System.Collections;
using Keepfall.Engine;
using Keepfall.Game;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Fights.Tests;

/// <summary>The skills, buffs and castle parts of the tables, played from their trees in the real fight.</summary>
public sealed class TreeDataTests : FightTest
{
    const int Brick = 7000, Wall = 7013;
    const string Bare = FightDataStruct.CastleData.NoParts;

    /// <summary>Far more than any test deals.</summary>
    const float Health = 100_000;

    [Fact]
    public void Every_skill_can_be_cast_without_an_error()
    {
        Begin();
        foreach (var id in GamePara.nfskill.Keys.Select(int.Parse).Order())
        {
            // The casts follow each other in one fight, 1.5 s apart, so effects that last longer
            // overlap with later skills. The check after each cast names the id at which the first
            // error came up.
            Cast(id);
            Play(1.5);
            Assert.True(Errors.Count == 0, $"{id}: {string.Join('\n', Errors)}");
        }
        // Lets the effects that are still running come to their end, so that late errors are
        // caught too.
        Play(30);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Every_servant_area_and_buff_runs_its_trees_without_an_error()
    {
        Begin();
        var param = CreateUnitParam.Create(1, 1, -1, 1, "");
        // The stages and the castle challenge have enemies that can't live elsewhere; their levels show those.
        var servants = GamePara.nfservant.Keys.Where(
            static id => !id.StartsWith("YP_45", StringComparison.Ordinal) && !id.StartsWith("YP_CastleCore_Enemy", StringComparison.Ordinal));
        foreach (var id in servants.Concat(GamePara.nfrangeitem.Keys).Concat(GamePara.nfbuff.Keys).Order())
        {
            // The ids of three tables are mixed in one sorted list, so the table is looked up
            // again from the id to choose the manager.
            var kind = GamePara.CheckNFConfigType(id);
            NFUnit unit = kind switch
            {
                NFAssetType.Servants => NFServantManager.current!.GetUnit2(id, pos: new(-5, 0, 0))!,
                NFAssetType.Rangeitems => NFRangeItemManager.current!.GetUnit2(id, pos: new(-5, 0, 0))!,
                _ => NFBuffManager.current!.GetUnit2(id, "", Left.buffPos)!,
            };
            unit.Init(GamePara.GetNFConfig(kind, id)!);
            // A buff needs its bearer and its creator as well, here both the left hero; servants
            // and areas take one record only.
            if (unit is NFBuff buff) buff.MyStart(Left.clientId, NFUnit.GetID(), Left.team, Left.GetInfo(), Left.GetInfo()!, param);
            else unit.MyStart(Left.clientId, NFUnit.GetID(), Left.team, Left.GetInfo(), param);
            Play(.2);
            Assert.True(Errors.Count == 0, $"{id}: {string.Join('\n', Errors)}");
        }
        Play(30);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(20010, "JS_20010", 3)]
    [InlineData(20032, "JS_20032", 5)]
    [InlineData(80032, "JS_80032", 1)]
    [InlineData(20012, "JS_20012", 1)]
    [InlineData(40011, "JS_40011", 1)]
    public void A_shot_deals_its_attack_once_for_each_projectile(int skill, string shot, int hits)
    {
        Begin();
        var count = 0;
        // Counts the harm events on the target, so a projectile that hits twice or not at all
        // changes the count.
        Right.OnHarm += _ => count++;
        Cast(skill);
        Play(5);
        Assert.Equal(hits, count);
        // The average loss per hit may be from one to two times the attack in the table: with an
        // attack of 100 and three hits, from 300 to 600 in all.
        Assert.InRange((Health - Right.hp) / hits / GamePara.nfarrow[shot].GetVal("attack", 0f), 1, 2);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(20012, 2)]
    [InlineData(80032, 3)]
    [InlineData(40012, 3)]
    [InlineData(33100, 1)]
    public void Blasts_and_piercing_shots_reach_more_than_the_first_wall(int skill, int damaged)
    {
        Begin(right: Castle($"{Wall}@5,0 {Wall}@6,0 {Wall}@7,0"));
        // The wall must exist at this moment, as Cast turns to the right hero when it gets null.
        Cast(skill, PartAt(RightCastle, 7, 0));
        Play(5);
        // Looks at cells 5, 6 and 7. A wall that is gone counts as damaged, just like one that has
        // lost health.
        Assert.Equal(damaged, Enumerable.Range(5, 3).Count(x => PartAt(RightCastle, x, 0) is not { } wall || wall.hp < wall.maxHp));
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(40012, "BF_40012", 6)]
    [InlineData(33100, "BF_33100", 4)]
    public void A_charm_leaves_its_buff_on_the_hero_for_some_seconds(int skill, string buff, int seconds)
    {
        Begin();
        Cast(skill);
        // Timing starts when the buff appears, not at the cast, so the flight of the charm doesn't
        // count. For 6 s the buff is looked for after 5.5 s and must be gone after 6.5 s.
        PlayUntil(Bears);
        Play(seconds - .5);
        Assert.True(Bears());
        // Only one of the two charms also keeps the hero from using skills.
        Assert.Equal(skill == 40012, Right.CantSkillState);
        Play(1);
        Assert.False(Bears() || Right.CantSkillState);

        bool Bears() => Right.GetInfo()!.nowBuffs.Exists(record => record.templateId == buff);
    }

    [Fact]
    public void The_wish_speeds_up_energy_and_cooldowns_for_fifteen_seconds()
    {
        Begin();
        Cast(40014);
        Play(14.5);
        // Checked half a second before and half a second after the 15 s; a rate of 1 is the normal
        // one.
        Assert.True(Left.GetStatusP<float>(ENERGYCD) > 1.5f && Left.GetStatusP<float>(SKILLCD) < 1);
        Play(1);
        Assert.Equal((1, 1), (Left.GetStatusP<float>(ENERGYCD), Left.GetStatusP<float>(SKILLCD)));
    }

    [Fact]
    public void The_blood_pact_heals_by_a_share_of_the_damage_dealt()
    {
        Begin();
        // Low health leaves room to heal, so the full share shows in the hero's health.
        Left.hp = 100;
        Cast(33020);
        // The pact must be at work before the shot is fired.
        Play(.5);
        Cast(20032);
        Play(5);
        // What was gained is divided by what the target lost: 1000 damage must heal 250 to 350.
        Assert.InRange((Left.hp - 100) / (Health - Right.hp), .25f, .35f);
    }

    [Theory]
    [InlineData(30069, 0, 5)]
    [InlineData(0, 7012, 1)]
    public void Helpers_give_their_hero_energy(int skill, int part, int energy)
    {
        Begin(left: part == 0 ? Bare : Castle($"{Brick}@6,0 {part}@6,1"));
        // Without its own regeneration and starting from zero, the hero has just the energy that
        // the helper gave.
        Left.energyAddSpeed = 0;
        Left.energy = 0;
        if (skill != 0) Cast(skill);
        Play(18);
        Assert.Equal(energy, Left.energy, .01f);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(40013, 0, "YP_40013")]
    [InlineData(0, 7015, "YP_02141")]
    public void Walkers_cross_the_field_and_strike_only_what_is_near(int skill, int part, string walker)
    {
        Begin(part == 0 ? Bare : Castle($"{part}@6,0"), Castle($"{Wall}@7,0"));
        var wall = PartAt(RightCastle, 7, 0)!;
        if (skill != 0) Cast(skill);
        PlayUntil(() => wall.hp < wall.maxHp, 40);
        var first = Left.team!.servants.First(servant => servant.templateId == walker);
        // Measured at the moment the wall first loses health: the walker must stand to the left of
        // it and within its own attack range.
        Assert.InRange(wall.Transform.Position.X - first.Transform.Position.X, 0, first.GetP<float>("attackrange"));
        Assert.Equal(Health, Right.hp);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(7007)]
    [InlineData(7008)]
    [InlineData(7009)]
    [InlineData(7010)]
    public void A_castle_weapon_of_either_side_hits_the_other_hero(int part)
    {
        var armed = Castle($"{Brick}@5,0 {Brick}@6,0 {part}@5,1");
        foreach (var onLeft in (bool[])[true, false])
        {
            // Starts a fresh fight for each side, so the second round begins with full health
            // again.
            Begin(onLeft ? armed : Bare, onLeft ? Bare : armed);
            PlayUntil(() => (onLeft ? Right : Left).hp < Health, 20);
        }
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(100003, MOVESPEED)]
    [InlineData(100010, ENERGYCD)]
    [InlineData(100011, SKILLATTACKCD)]
    [InlineData(100012, GETHARM)]
    public void A_badly_hurt_hero_awakens_for_a_while(int hero, NFUnit.StatusType changed)
    {
        Begin(hero: hero, level: 3);
        // The normal value is taken before the health drops; the waits below compare with it to
        // see the awakening begin and end.
        var usual = Left.GetStatusP<float>(changed);
        // Set directly to 30 percent rather than by harm, and not raised again, so the later
        // return to the usual value comes from time and not from healing.
        Left.hp = Health * .3f;
        PlayUntil(() => Left.GetStatusP<float>(changed) != usual, 3);
        Cast(80032);
        Play(.3);
        // The arrow has to be in flight still, and alone, for its rate to be read. For hero 100003
        // the awakening raises the attack to 1.2; for the others it stays at 1.
        Assert.Equal(hero == 100003 ? 1.2f : 1, Left.team!.arrows.Single().GetAttackRate(), .01f);
        PlayUntil(() => Left.GetStatusP<float>(changed) == usual, 15);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Every_castle_part_is_built_and_runs_without_an_error()
    {
        foreach (var id in GamePara.castle_parts.Keys.Order().ToArray())
        {
            var part = NFCastleItemConfig.GetConfig(id)!;
            // An extension can't stand in a cell of its own, so it is attached to a carrier part
            // that stands on a brick.
            var rides = GamePara.castle_parts[id].GetVal("type", 0) == (int)PartShape.PartType.Extension;
            var carrier = new PlacedPart(7010, 6, 1, 0) { Ext = id, ExtSkin = GamePara.GetCastlePartsDefaultSkinByCastleId(id) };
            // The other parts go one of two ways: page units stand on top of a brick, the rest
            // share a cell with a wall.
            Begin(rides ? PlacedPart.ToJson([new(Brick, 6, 0, 0), carrier])
                : Castle(part.isPageUnit ? $"{Brick}@5,0 {Brick}@6,0 {id}@5,1" : $"{Wall}@6,0 {id}@6,0"));
            Assert.Contains(Left.team!.stages.Concat(Left.team.servants), unit => unit.templateId == part.servantName);
            Play(15);
            Assert.True(Errors.Count == 0, $"{id}: {string.Join('\n', Errors)}");
        }
    }

    [Theory]
    [InlineData("0", "")]
    [InlineData("1.9", "YP_07001")]
    [InlineData("2", "YP_07001 YP_07002")]
    public void A_plug_in_finds_the_parts_around_its_own_cells(string range, string expected)
    {
        const int Generator = 7109;
        // The parts are one and two cells away from the plug-in. A range of 1.9 finds just the
        // first, while 2 finds both, so the limit is inclusive. The wall in the plug-in's own cell
        // is never listed.
        Begin(Castle($"{Wall}@5,0 {Generator}@5,0 7001@6,0 7002@7,0"));
        var plugin = LeftCastle.PageAt(5, 0)!.pluginUnitInfo!.unit!;
        var tree = plugin.actionTrees[0];
        // The node writes into a list of this name, which must exist on the tree before it runs.
        tree.CreateP<List<NFUnitInfo>>("near");
        var node = new NFA_OperationNCastle { checkRange = range, outCellUnits = "near" };
        node.Init(plugin, null, tree);
        node.Arrive(null);
        Assert.Equal(expected, string.Join(' ', tree.GetP<List<NFUnitInfo>>("near")!.Select(static record => record.templateId)));
    }

    /// <summary>
    /// Each row holds the skill, the name of the tree, the id of the action to wait for, the id of
    /// the action that gets the late packet, and the value it carries.
    /// </summary>
    public static TheoryData<int, string, int, int, object?> LatePackets => new()
    {
        { 30111, "布阵", 21, 10, new object?[] { 900_001, 900_002, 900_003, 900_004 } },
        { 80002, "坠星", 8, 6, 0f },
        // The beam leaps only to a unit that never came here.
        { 30053, "照射", 1, 24, new object?[] { new object?[] { (byte)1, 77 } } },
    };

    [Theory, MemberData(nameof(LatePackets))]
    public void A_tree_can_go_back_to_a_packet_that_a_lost_connection_held_up(int skill, string tree, int reached, int node, object? value)
    {
        Begin();
        List<(byte, int)> made = [];
        // Notes the client and id of each unit made. If going back created a unit under an id
        // already in use, the pair would show up twice.
        Fight.OnCreateUnit += record => made.Add((record.clientId, record.id));
        Cast(skill);
        NFActionTree? running = null;
        // The tree may belong to a servant or to an area. It has to stand at the given action
        // before the packet arrives, so that the packet is really late.
        PlayUntil(() => (running = Left.team!.servants.Concat<NFUnit>(Left.team.rangeitems).SelectMany(static unit => unit.actionTrees)
            .FirstOrDefault(found => found.name == tree))?.currentAction?.id == reached);
        // Built by hand as the other client would send it, and handed straight to the action,
        // which the tree has left by now.
        var late = new Hashtable { [NFActionSync.K_BBVAL] = new object?[] { value }, [NFActionSync.K_TreeRunCount] = 5 };
        ((NFActionSync)running!.actions[node]).Recive(late, syncId: 1, isOwn: false);
        Play(2);
        Assert.Distinct(made);
        Assert.Empty(Errors);
    }

    /// <summary>Neither hero attacks by itself.</summary>
    static void Begin(string left = Bare, string right = Bare, int hero = 100005, int level = 1)
    {
        Start(new(hero, Castle: left, Level: level), new(Castle: right));
        foreach (var role in Fight.allRoles)
        {
            // Blocks normal attacks only; skills fired by Cast still work.
            role.AddPConver(CANTATTACK, true);
            role.SetHealth(Health);
        }
        Play(1);
    }

    static void Cast(int id, NFUnit? target = null)
    {
        if (Left.GetSkillInfo(id, 0) is null)
        {
            // Loading takes effect during the short run, after which the skill can be looked up
            // below.
            Left.AddLoadSkill(id, 1, 0);
            Play(.1);
        }
        Left.Attack((target ?? Right).heart!.Position.XY(), Left.GetSkillInfo(id, 0)!);
    }
}
