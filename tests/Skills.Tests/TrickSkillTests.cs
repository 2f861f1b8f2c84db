/*
 * Plays trick cards in fights where neither hero shoots by himself and checks timing, counts and
 * clean endings. A test opens its fight with Begin, which gives both heroes the same card, or with
 * Open for chosen heroes, decks and castles. Cast fires a card at a unit, Find looks up what it
 * made by template id, and Kill or MyDestroySync ends it at the moment the test needs. Several
 * tests run for both sides, because directions are mirrored for the right hero.
 */
using Keepfall.Game;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Skills.Tests;

/// <summary>Rules of the skills 10005 to 10190 that the parade doesn't reach.</summary>
public sealed class TrickSkillTests : FightTest
{
    const int Volley = 20010;

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void The_gate_gun_rolls_out_for_a_near_servant_and_closes_behind_it(int side)
    {
        Begin(10096);
        var (attacker, defender) = (Fight.allRoles[side], Fight.allRoles[1 - side]);
        // The hatch object is active while the gate is shut: still on just after the cast, off
        // while the gun shoots at the spider, and on again within three seconds of its death.
        var hatch = Find(defender, "YP_10005")!.Get<NFActionMount_10005Control>()!.tbTrans.Object;
        Cast(attacker, 10096, defender);
        Play(.5);
        var spider = (NFServant)Find(attacker, "YP_10096")!;
        Assert.True(hatch.Active);

        PlayUntil(() => !hatch.Active && spider.hp < spider.maxHp);
        Kill(spider, defender);
        PlayUntil(() => hatch.Active, 3);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_wall_in_front_is_hurled_at_the_enemy_and_leaves_a_gap(int side)
    {
        // A column of five parts. One is thrown, so four must remain in the castle, and the object
        // that carried the thrown part must be gone.
        var wall = Castle("7000@5,0 7000@5,1 7000@5,2 7000@5,3 7000@5,4");
        Duelist thrower = new(100006, Castle: wall, Level: 5), victim = new(100009);
        Open(side == 0 ? thrower : victim, side == 0 ? victim : thrower);
        var (hero, enemy, castle) = (Fight.allRoles[side], Fight.allRoles[1 - side], side == 0 ? LeftCastle : RightCastle);
        hero.PlaceAt(ParadeField.FootOf(castle, 3, 2).AddY(.1f));
        Play(1);
        Cast(hero, 10017, enemy);
        PlayUntil(() => enemy.hp < enemy.maxHp);
        Play(2);
        Assert.Equal(4, castle.unitToStagePagesDic.Keys.Count(part => part.info!.GetVal("dependcastle", 0) == 7000));
        Assert.Null(Fight.Object.Child("hurled parts"));
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(10011, "YP_100110", true)]
    [InlineData(10140, "YP_10140", true)]
    [InlineData(10012, "YP_10012", false)]
    [InlineData(10013, "Range_10013", false)]
    public void The_right_hero_places_his_helpers_as_the_left_one_does(int card, string helper, bool ahead)
    {
        Begin(card);
        Cast(Right, card, Left);
        Play(1);
        var placed = Find(Right, helper)!;
        // The right hero faces left, so ahead of him means a smaller X, and his helpers must be
        // turned the same way.
        Assert.Equal((ahead, true), (placed.heart!.Position.X < Right.Transform.Position.X, placed.Transform.Right.X < 0));
    }

    [Fact]
    public void A_broken_turret_stays_in_view_until_its_blast()
    {
        Open(new(100001), new(100009));
        Cast(Left, 10190, Right);
        Play(1);
        var turret = (NFServant)Find(Left, "YP_10190")!;
        Right.AddPConver(IGNORETRANSFORM, true);
        // Right is put onto the turret so that its blast reaches him. His loss of health is the
        // sign that the blast has come, and the turret must be gone with it.
        Right.Transform.Position = turret.Transform.Position;
        turret.MyDestroySync(NFDestroyEvent.OfItself(turret));
        Play(1);
        var health = Right.hp;
        Assert.True(turret.Object.ActiveInScene && turret.Object.FindAllBelow<SpriteVisual>().TrueForAll(part => part.Enabled));
        PlayUntil(() => Right.hp < health && !turret.Active, 1);
    }

    [Fact]
    public void A_hook_that_ends_in_mid_pull_lets_both_heroes_go()
    {
        Open(new(100011), new(100009));
        Cast(Left, 10170, Right);
        PlayUntil(() => Right.VertigoState);
        var hook = Find(Left, "Range_10170")!;
        hook.MyDestroySync(NFDestroyEvent.OfItself(hook));
        Play(.3);
        // The caster is free soon after the hook ends, while the victim stays dazed a little
        // longer and recovers within another second.
        Assert.Equal((false, true), (Left.IsSelfHoldState, Right.VertigoState));
        PlayUntil(() => !Right.VertigoState, 1);
    }

    [Fact]
    public void The_jester_makes_the_enemy_cast_the_dearest_skill_that_he_can_pay()
    {
        Begin(10140);
        List<int> casts = [];
        Right.ClickSkill += casts.Add;
        Cast(Left, 10140, Right);
        Play(9.5);
        // Costs are compared and not ids, because several of the first four skills may share the
        // highest one. Nothing may be cast before 9.5 seconds have passed.
        var dearest = Right.skillInfos.Take(4).Max(skill => skill.cost);
        Assert.Empty(casts);
        PlayUntil(() => casts.Count > 0, 2);
        Assert.Equal(dearest, Right.GetSkillInfo(casts[0], 0)!.cost);
    }

    [Fact]
    public void The_sack_drops_crackers_only_while_its_bearer_runs()
    {
        Begin(10120);
        Cast(Right, 10120, Left);
        PlayUntil(() => Left.GetInfo()!.nowBuffs.Exists(buff => buff.templateId == "BF_10120"));
        // RunUntil tells by its result whether the thing happened, so three seconds without
        // crackers can be checked before the bearer starts to run.
        Assert.False(HeadlessFight.RunUntil(() => Find(Right, "Range_10121") is not null, 3));
        Left.Move(1);
        PlayUntil(() => Find(Right, "Range_10121") is not null, 2);
    }

    [Fact]
    public void Honey_slows_for_two_more_seconds_after_its_victim_has_left()
    {
        Begin(10050);
        Cast(Left, 10050, Right);
        Play(3);
        // The move takes him out of the honey. At 1.5 seconds he must still be slow and by 2.5 he
        // must be free, which encloses the two seconds.
        Right.PlaceAt(Right.Transform.Position.AddX(-4.5f));
        Play(1.5);
        Assert.Equal(1 - GamePara.nfbuff["BF_10050"].GetVal("减速比率", 0f), Right.GetStatusP<float>(SPEEDRATE), .001f);
        PlayUntil(() => Right.GetStatusP<float>(SPEEDRATE) == 1, 1);
    }

    [Fact]
    public void A_frost_field_that_ends_early_deals_the_hits_still_due_without_its_extra_damage()
    {
        Open(new(Deck: "0,10040"), new(100009, "0,10096"));
        Cast(Right, 10096, Left);
        Play(1);
        var spider = (NFHarmableUnit)Find(Right, "YP_10096")!;
        List<float> hits = [];
        spider.OnHPChanged += hits.Add;
        Cast(Left, 10040, spider);
        PlayUntil(() => hits.Count == 1);
        var field = Find(Left, "Range_10040")!;
        field.MyDestroySync(NFDestroyEvent.OfItself(field));
        Play(.2);
        // Only the first hit, dealt while the field stood, carries the extra 8. Ending the field
        // brings the other three at once, at 40 each.
        Assert.Equal([48, 40, 40, 40], hits);
    }

    [Fact]
    public void Two_marked_hits_rebuild_one_shield_of_the_phalanx()
    {
        Open(new(100008), new(100009));
        Cast(Left, 10100, Right);
        PlayUntil(() => Shields().Count == 4);
        Play(.2);
        Shields().Take(2).ToList().ForEach(shield => Kill(shield, Right));
        // Two of the four shields are left. The first hit changes nothing, the second completes
        // the pair and brings back one.
        foreach (var expected in (int[])[2, 3])
        {
            Cast(Left, Left.attackInfo!.id, Right);
            Play(2.5);
            Assert.Equal(expected, Shields().Count);
        }

        static List<NFHarmableUnit> Shields() => [.. Left.team!.servants.Where(servant => servant.templateId == "YP_10100")];
    }

    [Fact]
    public void The_masks_repeat_a_volley_once_and_weaker()
    {
        Open(new(Deck: $"10016,{Volley}"), new(100009));
        var shot = 0;
        Cast(Left, 10016, Right);
        Play(.5);
        // Attached after the masks are on, so only the shots of the volley and of its repetition
        // are counted.
        Left.GetInfo()!.OnCreateUnit += _ => shot++;
        List<float> attacks = [];
        Left.GetInfo()!.OnCreatorAttackUnit += hit => attacks.Add(hit.from!.unit!.GetP<float>("attack"));
        Cast(Left, Volley, Right);
        Play(7);
        Assert.Equal(attacks.Max() * (1 - GamePara.nfbuff["BF_10016"].GetVal("分身减弱", 0f)), attacks.Min(), .01f);
        // Weak shots must make up half of all those created, which means each original has one
        // copy. With a weakening of .6, the copies would have .4 of the original attack.
        Assert.Equal(shot, 2 * attacks.Count(attack => attack == attacks.Min()));
    }

    [Fact]
    public void Only_the_kill_of_a_marked_servant_earns_coins()
    {
        Open(new(Deck: "10070"), new(100009, "0,10140,10012"));
        Cast(Right, 10140, Left);
        // The mark must be there before the second servant comes, so that only the first one bears
        // it. The unmarked one is killed first and must leave the count at zero.
        PlayUntil(() => Find(Left, "BF_100701") is not null);
        Cast(Right, 10012, Left);
        Play(.5);
        foreach (var (servant, coins) in ((string, int)[])[("YP_10012", 0), ("YP_10140", 5)])
        {
            Kill((NFHarmableUnit)Find(Right, servant)!, Left);
            Play(.3);
            Assert.Equal(coins, Left.skillGetCoinDic[10070]);
        }
    }

    [Fact]
    public void A_prism_mark_that_is_replaced_takes_its_copies_along()
    {
        Open(new(100008, "10090"), new(100009));
        Cast(Left, 10090, Left);
        Play(.5);
        Cast(Left, Left.attackInfo!.id, Right);
        PlayUntil(() => Left.team!.arrows.Count == 3);
        var mark = Find(Left, "BF_10090")!;
        // Ends the mark with the reason for a change of arrow type. Of the three arrows only the
        // original may fly on.
        mark.MyDestroySync(NFDestroyEvent.OfItself(mark, "ChangeArrowType"));
        Play(.2);
        Assert.Single(Left.team!.arrows);
    }

    [Fact]
    public void The_ranger_sheds_leaves_once_when_he_turns_injured()
    {
        Open(new(100005), new(100009));
        var leaves = Left.Object.FindBelow<NFActionMount_100005Injured>()!.Get<SkeletonVisual>()!;
        Assert.False(leaves.Enabled);
        Left.roleBase!.PlayInjured();
        PlayUntil(() => leaves.Enabled, 1);
        PlayUntil(() => !leaves.Enabled, 2);
    }

    static void Begin(int card) => Open(new(Deck: $"0,{card}"), new(100009, $"0,{card}"));

    /// <summary>Starts a fight in which nobody shoots by himself, and waits until the trees run.</summary>
    static void Open(Duelist left, Duelist right)
    {
        Start(left, right);
        NFController.current!.canAutoAttack = false;
        Play(1);
    }

    /// <summary>
    /// An id that the hero has no slot for falls back to his normal attack. The target is a unit
    /// and not a place, so servants can be aimed at too.
    /// </summary>
    static void Cast(NFRole hero, int skillId, NFUnit at)
    {
        var skill = hero.GetSkillInfo(skillId, 0) ?? hero.attackInfo!;
        Game.FightTest.Refill(hero, skill);
        hero.Attack(skill, at.heart!.Position.XY());
    }

    /// <summary>
    /// Goes through Harm and not through a direct destroy, so that the death has an author; coins
    /// and similar rewards depend on who killed.
    /// </summary>
    static void Kill(NFHarmableUnit victim, NFUnit by) => victim.Harm(NFHarmEvent.Create(1, 1, null, Game.FightTest.DeadlyHarm, by, victim));

    /// <summary>
    /// Searches the hero's team in the order servants, areas, buffs and returns the first match or
    /// null. Arrows are not searched.
    /// </summary>
    static NFUnit? Find(NFRole hero, string templateId) =>
        hero.team!.servants.Concat<NFUnit>(hero.team.rangeitems).Concat(hero.team.buffs).FirstOrDefault(unit => unit.templateId == templateId);
}
