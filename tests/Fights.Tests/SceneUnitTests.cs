/*
 * Plays the neutral visitors of a duel and what they leave behind: pigs and their gifts, the cube,
 * the piglet, the clay soldier and the thunderstorm. Most tests call Begin for a quiet fight,
 * bring a unit in with Enter, wound it with Hit or Shoot, and then look at teams, health or
 * animations. Begin sets health, energy and critical hits to fixed values, so that the numbers can
 * be compared exactly. Several tests repeat a unit's life, because state left from one life would
 * show in the next.
 */
using System.Numerics;
using Keepfall.Engine;
using Keepfall.Game;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Fights.Tests;

/// <summary>The flying pig, its gifts, the cube and the piglet in the real fight.</summary>
public sealed class SceneUnitTests : FightTest
{
    /// <summary>
    /// High enough for the heroes to outlast the hits, and the starting point from which losses are
    /// counted.
    /// </summary>
    const float Health = 100_000;

    /// <summary>
    /// Counted on the fight's own clock, from the end of the opening show.
    /// </summary>
    static float Seconds => QelFixedUpdateManager.time - Fight.startShowOverTime;

    [Theory]
    [InlineData(50, "YP_00511 YP_00512", "YP_99999")]
    [InlineData(500, "YP_00511 YP_00512 YP_00513 YP_00514 YP_00515", "YP_00150")]
    public void A_duel_announces_and_sends_the_pigs_of_its_rank(int prestige, string pigs, string extra)
    {
        Begin(GamePara.FIGHT_TYPE_SINGLE, new() { Prestige = prestige });
        List<(string Id, float Time)> came = [];
        Fight.OnCreateUnit += record =>
        {
            if (record.teamType == TeamType.Middle && record.unit is NFServant) came.Add((record.templateId!, Seconds));
        };
        // The notice must be there by second 23, ahead of the first pig at 30.
        PlayUntil(() => Seconds > 23, 30);
        Assert.Contains(GameWidget.instance!.notice.Object.FindAllBelow<Label>(), static label => label.Text.StartsWith("快递飞猪", StringComparison.Ordinal));
        PlayUntil(() => Seconds > 77, 60);

        Assert.Single(came, unit => unit.Id == extra);
        came.RemoveAll(unit => unit.Id == extra);
        // With the extra visitor taken out, just two pigs remain. The cast drops the fraction, so
        // 30.4 counts as 30.
        Assert.Equal([30, 75], came.Select(static unit => (int)unit.Time));
        Assert.All(came, unit => Assert.Contains(unit.Id, pigs));
        // Of the two pigs only the later one is still there at second 77, so the first must have
        // left.
        Assert.Single(Fight.teamM.servants, static unit => unit.templateId!.StartsWith("YP_0051", StringComparison.Ordinal));
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_computer_shoots_the_pig_down_and_gets_the_gift()
    {
        Start(new(), new() { Difficulty = 4 }, type: GamePara.FIGHT_TYPE_SINGLE);
        // The left hero may not attack, so the pig can only fall to the computer. The health set
        // below lets him survive the wait.
        Left.AddPConver(CANTATTACK, true);
        Left.SetHealth(Health);
        PlayUntil(() => Right.GetInfo()!.nowBuffs.Exists(static buff => buff.templateId == "BF_00053"), 55);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_last_hit_wins_the_gift_and_a_pig_that_leaves_gives_none(bool shotDown)
    {
        Begin();
        var pig = Enter("YP_00511");
        Hit(pig, 250, Left);
        // Both sides do the same damage, so only the order decides. Right hits last and gets the 3
        // energy, and since Begin stops the heroes' own gain, all of it comes from the gift.
        if (shotDown) Hit(pig, 250, Right);
        Play(25);
        Assert.Equal((0, shotDown ? 3 : 0), (Left.energy, Right.energy));
        Assert.Empty(Fight.teamM.servants);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_shot_knocks_the_pig_away_and_the_kings_bubble_swallows_three()
    {
        Begin();
        var king = Enter("YP_00518", height: 4);
        Play(1);
        Hit(king, 310, Left);
        var bubble = Fight.teamM.rangeitems.Single(static area => area.templateId == "Range_00519").GetInfo()!;
        // The king is stopped so that shots aimed at his present place can reach him.
        king.trans!.SetTargetSpeed(0, 0);
        var pushes = new List<Vector2>();
        king.trans.OnAddImpulse += push => pushes.Add(push.impulse);
        var health = king.hp;
        // His health is checked before each shot and so covers the shots before it, but not the
        // one that bursts the bubble. Eight is an upper limit that leaves room for misses.
        for (var shot = 0; shot < 8 && !bubble.destroyed; shot++)
        {
            Assert.Equal(health, king.hp);
            Shoot(Right, king);
        }
        Assert.True(bubble.destroyed);
        for (var shot = 0; shot < 4 && pushes.Count == 0; shot++) Shoot(Right, king);
        // The shot comes from the hero on the right, so the push must point to the left.
        Assert.True(pushes[0].X < 0);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_bubble_takes_its_share_of_the_hits_and_leaves_nothing_behind()
    {
        Begin();
        Hit(Enter("YP_00512"), 1000, Left);
        PlayUntil(() => Left.team!.servants.Any(static unit => unit.templateId == "YP_001561"));
        Play(.3);
        // The losses add up over the three hits. The first 200 are swallowed whole, the second hit
        // costs 150, so the bubble took 250 in all, and the third costs its full 200, which makes
        // 350.
        foreach (var (damage, lost) in ((float, float)[])[(200, 0), (200, 150), (200, 350)])
        {
            Hit(Left, damage, Right);
            Assert.Equal(lost, Health - Left.hp);
        }
        Assert.DoesNotContain(Left.team!.servants, static unit => unit.templateId == "YP_001561");
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_weathercock_settles_on_the_highest_brick_without_a_machine()
    {
        // Column 6 is the higher one but carries the machine 7010 on top, so the weathercock
        // should choose column 5.
        Begin(both: new(Castle: Castle("7000@5,0 7000@5,1 7000@6,0 7000@6,1 7000@6,2 7010@6,3")));
        Hit(Enter("YP_00514"), 1000, Left);
        PlayUntil(() => Left.team!.servants.Any(static unit => unit.templateId == "YP_00013"));
        Play(2);
        var weathercock = Left.team!.servants.Single(static unit => unit.templateId == "YP_00013");
        // Column 5 has two bricks and column 6 has more, so a count of two under the weathercock
        // tells which column it took.
        Assert.Equal(2, Left.team.stages.Count(brick => Math.Abs(brick.Transform.Position.X - weathercock.Transform.Position.X) < .1f));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_weathercock_that_arrives_during_the_knock_out_ends_with_the_fight()
    {
        Begin();
        // The knock-out hides whatever arrives.
        Fight.OnCreateUnit += static record => record.unit?.Object.Active = record.templateId != "YP_00013";
        Hit(Enter("YP_00514"), 1000, Left);
        PlayUntil(static () => Left.team!.servants.Any(static unit => unit.templateId == "YP_00013"));
        var weathercock = Left.team!.servants.Single(static unit => unit.templateId == "YP_00013");
        // It is destroyed while its object is inactive, and this must log no error.
        weathercock.MyDestroy(NFDestroyEvent.OfItself(weathercock));
        Play(.2);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_cube_shows_the_face_that_it_pays_to_the_side_that_hit_it_most_in_each_life()
    {
        Begin();
        HashSet<string> paid = [];
        // What the cube pays varies, so it is sent in again until six different gifts have been
        // seen. Forty lives are the limit, and the message lists those that came.
        for (var life = 0; paid.Count < 6; life++)
        {
            Assert.True(life < 40, "It never paid " + string.Join(' ', paid));
            var (leader, other) = life % 2 == 0 ? (Left, Right) : (Right, Left);
            var cube = Enter("YP_00150");
            Hit(cube, 1100, leader);
            Play(1);
            // The other side hits last but does far less damage, 150 against 1100, so paying by
            // the last hit would fail here. The leader changes with each life, so both sides get
            // their turn.
            Hit(cube, 150, other);
            Play(4.75);
            // The face with the smallest z is the one in front. Its right axis must point along x,
            // which means that the cube has come to rest squarely.
            var front = cube.Get<NFActionMount_00150Control>()!.modelRenderers.MinBy(static face => face.Transform.Position.Z)!;
            Assert.Equal(1, front.Transform.Right.Unit().X, .02f);
            var shown = front.Sprite!.Name;
            PlayUntil(() => leader.team!.rangeitems.Any(static area => area.templateId == "Range_00052"), 1);
            Play(.1);
            Assert.Equal(shown, leader.team!.rangeitems.Last().GetP<string>("礼物"));
            paid.Add(shown);
            Play(2.5);
        }
        // Long enough for the gifts to wear off, after which both heroes' SKILLCD must be back at
        // 1.
        Play(15);
        Assert.All(Fight.allRoles, static hero => Assert.Equal(1, hero.GetStatusP<float>(SKILLCD)));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Every_third_balloon_brings_a_piglet_that_carries_the_hero_off_and_lets_go()
    {
        Begin(right: new(Castle: Castle("7000@5,0 7000@6,0 7029@5,1")));
        Fight.stageServants.ForEach(static gun => gun.SetP("生成", false));
        var baskets = 0;
        Fight.OnCreateUnit += record => baskets += record.templateId == "YP_02181" ? 1 : 0;
        // The keyboard is taken from the player when the piglet seizes the hero. That moment ends
        // the wait, and exactly three baskets must have come by then.
        PlayUntil(() => !GameWidget.instance!.isCanKeyboard, 60);
        Assert.Equal(3, baskets);
        var start = Left.Transform.Position;
        Play(1.5);
        var piglet = Right.team!.servants.Single(static unit => unit.templateId == "YP_00162");
        Assert.InRange(Vector3.Distance(start, Left.Transform.Position), 1, 6);
        Assert.InRange(Vector2.Distance(piglet.Transform.Position.XY(), Left.Transform.Position.XY()), 0, .4f);
        Play(3);
        Assert.True(GameWidget.instance!.isCanKeyboard && Left.trans!.IsGround() && !Left.GetStatusP<bool>(CANTJUMP));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_clay_soldier_cracks_breaks_and_is_whole_again_in_its_next_life()
    {
        Begin();
        // The second life must start with the whole figure again, although the first one ended
        // broken.
        for (var life = 0; life < 2; life++)
        {
            var soldier = Enter("YP_00131");
            soldier.AddPConver(ISHOLD, true);
            var rigs = soldier.Object.FindBelow<NFActionMount_00131Anim>(inactiveToo: true)!;
            Assert.Equal(("Standbysmall", true), Shown());
            // Each of these hits takes .3 of the full health. At .7 the first figure stays but its
            // animations change to those ending in 2; at .4 the second figure takes over. The same
            // request for \"attacksmall\" therefore plays a different animation in each state.
            Hit(soldier, soldier.maxHp * .3f, Left);
            Assert.Equal(("Standbysmall2", true), Shown());
            soldier.PlayAnim("attacksmall", default, false, false, 1);
            Assert.Equal(("attacksmall2", true), Shown());
            Hit(soldier, soldier.maxHp * .3f, Left);
            Assert.Equal(("Idel_small", false), Shown());
            soldier.PlayAnim("attacksmall", default, false, false, 1);
            Assert.Equal(("attack_small", false), Shown());
            Play(1);
            Assert.Equal(("Idel_small", false), Shown());
            Hit(soldier, soldier.maxHp, Left);
            Assert.Equal(("suiliebysmall", false), Shown());
            Play(3);
            Assert.False(soldier.Object.Active);

            (string?, bool Intact) Shown()
            {
                var intact = rigs.initAnim.Get<SkeletonVisual>()!.Enabled;
                // Just one of the two figures may be visible at a time.
                Assert.NotEqual(intact, rigs.hurtAnim.Get<SkeletonVisual>()!.Enabled);
                return ((intact ? rigs.initAnim : rigs.hurtAnim).Playing(2)?.Name, intact);
            }
        }
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(false, 6)]
    [InlineData(true, 0)]
    public void A_thunderstorm_strikes_six_times_in_each_life_unless_it_ends_as_it_starts(bool ends, int bolts)
    {
        Begin();
        var struck = 0;
        Fight.OnCreateUnit += record => struck += record.templateId == "Range_00057" ? 1 : 0;
        for (var life = 1; life <= 3; life++)
        {
            var storm = NFRangeItemManager.current!.GetUnit2("Range_00058")!;
            storm.Init(GamePara.nfrangeitem["Range_00058"]);
            storm.MyStart(Fight.mainClientId, NFUnit.GetID(), Right.team, Right.GetInfo(), CreateUnitParam.Create(1, 1, -1, 1, ""));
            // Destroyed right after its start, before any bolt has fallen, so nothing may strike
            // later.
            if (ends) storm.MyDestroy(null);
            Play(12);
            Assert.Empty(Errors);
            // The count runs on over the lives: 6, 12 and 18. A bolt left over from an earlier
            // storm would push it too high.
            Assert.Equal(life * bolts, struck);
        }
    }

    /// <summary>Neither hero attacks or gains energy by itself.</summary>
    static void Begin(string type = GamePara.FIGHT_TYPE_Test, Duelist? both = null, Duelist? right = null)
    {
        // The right side takes the setup for both unless it is given one of its own.
        Start(both, right ?? both, type: type);
        // A chance below zero keeps critical hits out of the exact damage sums.
        Fight.baseCritChance = -1;
        NFController.current!.canAutoAttack = false;
        foreach (var hero in Fight.allRoles)
        {
            hero.SetHealth(Health);
            hero.energyAddSpeed = 0;
            hero.energy = 0;
        }
        Play(1);
    }

    /// <summary>
    /// Brings a unit in on the middle team, owned by nobody, at x 0. It must be initialised from
    /// its table row before it is started.
    /// </summary>
    static NFServant Enter(string id, float height = 5)
    {
        var unit = NFServantManager.current!.GetUnit2(id, pos: new(0, height, 0))!;
        unit.Init(GamePara.nfservant[id]);
        unit.MyStart(Fight.mainClientId, NFUnit.GetID(), Fight.teamM, null, CreateUnitParam.Create(1, 1, -1, 1, ""));
        Play(.2);
        return unit;
    }

    /// <summary>
    /// Harms the target directly, without a shot that could miss, and credits the damage to the
    /// given hero.
    /// </summary>
    static void Hit(NFHarmableUnit target, float damage, NFRole from)
    {
        target.Harm(NFHarmEvent.Create(1, 1, null, damage, from, target));
        Play(.2);
    }

    /// <summary>
    /// Aims at where the target's heart is now, so a moving target can be missed. The pause gives
    /// the shot time to arrive.
    /// </summary>
    static void Shoot(NFRole hero, NFUnit target)
    {
        hero.Attack(hero.attackInfo!, target.heart!.Position.XY());
        Play(1.4);
    }
}
