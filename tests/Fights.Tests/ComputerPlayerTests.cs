/*
 * Puts computer-driven heroes into headless fights and checks what they do over simulated time.
 * Apart from the fight with two opponents, tests start through Begin, which seeds the fight,
 * switches off the controller's automatic attacks and plays one second. They then hand a hero to
 * New1v1AI, or add single AI components to test movement or dodging alone. Casts and Orders
 * subscribe to a hero's events and return lists that keep growing while the fight plays, so the
 * moment they are attached decides what they hold. PlayUntil then polls conditions over those
 * lists and the hero's state.
 */
using System.Numerics;
using Keepfall.Duels;
using Keepfall.Game;

namespace Keepfall.Fights.Tests;

/// <summary>The computer opponent in real fights.</summary>
public partial class ComputerPlayerTests : FightTest
{
    const string Deck = "0,20012,30053,60035,80032";

    static string FullCastle => GamePara.gameConfig.GetVal("ThreeRightCastle", "");

    [Fact]
    public void Every_hero_attacks_casts_merges_and_moves_on_either_side()
    {
        // Pairing the ids brings each configured hero into one fight. With an odd count the last
        // chunk holds a single id, so pair[0] and pair[^1] are the same and that hero meets
        // itself: five ids give (1,2), (3,4), (5,5).
        foreach (var pair in GamePara.GetHeroConfig().Select(row => row.GetVal("id", 0)).Chunk(2))
        {
            Begin(new(pair[0], Deck, FullCastle, Level: 6), new(pair[^1], Deck, FullCastle, Level: 6));
            // Panel is stored as text before the takeover. A later difference from this text is
            // how the test recognizes that the cards on the panel changed.
            var players =
                Fight.allRoles.ConvertAll(hero => (Hero: hero, Casts: Casts(hero), Orders: Orders(hero), Panel: Panel(hero), Dealt: new List<float>()));
            foreach (var player in players)
            {
                player.Hero.ScaleHealth(10);
                player.Hero.anger = GamePara.needAnger;
                // Harm that this hero didn't create is entered as 0, so a positive sum proves that
                // the hero itself hurt its opponent.
                player.Hero.team!.FirstOtherRole!.OnHarm += harm => player.Dealt.Add(harm.from?.createrBase == player.Hero.GetInfo() ? harm.value : 0);
                New1v1AI.TakeOver(player.Hero, 5);
            }
            // Casts, orders and harm add up over the fight and may come at different times, but
            // the panel must differ from its first state at the moment of the poll.
            PlayUntil(() => players.TrueForAll(player =>
                player.Casts.Contains(player.Hero.bigSkillId) && Cards(player.Hero, player.Casts).Count() >= 3 && player.Orders.Count > 0
                && Panel(player.Hero) != player.Panel && player.Dealt.Sum() > 0), seconds: 150);
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void With_drawn_decks_and_the_abilities_of_ranked_duels_it_never_sits_on_full_energy()
    {
        const float LongestIdle = 15;
        for (var seed = 1; seed <= 6; seed++)
        {
            var (left, right) = DuelPlan.Any.Draw(seed);
            Begin(left, right, seed);
            // The fight type is changed only around TakeOver, so the AI is set up under the ranked
            // type while the fight is played under the test type. Played seconds between the two
            // assignments would run under the ranked type.
            Fight.fightType = GamePara.FIGHT_TYPE_1V1;
            Fight.allRoles.ForEach(hero => New1v1AI.TakeOver(hero, 6));
            Fight.fightType = GamePara.FIGHT_TYPE_Test;
            var idle = new float[2];
            for (var second = 0; second < 60 && Fight.allRoles.TrueForAll(hero => hero.hp > 0); second++)
            {
                // Counts the seconds in a row that a hero could cast but holds full energy; lower
                // energy or a state that forbids skills resets it to 0. A count of 14 passes, 15
                // fails.
                foreach (var (side, hero) in Fight.allRoles.Index()) idle[side] = hero.energy < hero.energyMax || hero.CantSkillState ? 0 : idle[side] + 1;
                Assert.True(idle.Max() < LongestIdle, $"Seed {seed}: idle at {second} s with {Panel(Left)} against {Panel(Right)}");
                Play(1);
            }
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void One_seed_gives_the_same_fight()
    {
        Assert.Equal(Course(seed: 3), Course(seed: 3));
        Assert.NotEqual(Course(seed: 3), Course(seed: 4));

        string Course(int seed)
        {
            Begin(new(100005, Deck, FullCastle), new(100009, Deck, FullCastle), seed);
            // The recorders come before the takeover so that the first casts are part of the
            // compared text.
            var casts = Fight.allRoles.ConvertAll(Casts);
            foreach (var hero in Fight.allRoles) New1v1AI.TakeOver(hero, 6);
            Play(25);
            return string.Join(' ', Fight.allRoles.Select((hero, i) => $"{hero.hp} {hero.Transform.Position} {string.Join(',', casts[i])}"));
        }
    }

    [Fact]
    public void The_highest_level_beats_the_lowest()
    {
        var won = Enumerable.Range(0, 12).Count(seed =>
        {
            var side = new Duelist(100001 + seed, Deck, FullCastle, Level: 6);
            Begin(side, side, seed);
            // Both sides share one Duelist, so they differ only in AI level and side. The strong
            // one alternates: index 0 for seed 0, index 1 for seed 1. That keeps an advantage of
            // one side from deciding the count.
            var (strong, weak) = (Fight.allRoles[seed % 2], Fight.allRoles[1 - seed % 2]);
            New1v1AI.TakeOver(strong, 6);
            New1v1AI.TakeOver(weak, 1);
            HeadlessFight.RunUntil(() => strong.hp <= 0 || weak.hp <= 0, 180);
            return strong.hp > weak.hp;
        });
        Assert.InRange(won, 9, 12);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void It_gets_to_the_platforms_that_it_takes_for_reachable(int side)
    {
        Begin(new(Castle: Unarmed), new(Castle: Unarmed));
        var hero = Fight.allRoles[side];
        var mover = hero.Object.Add<NFAIMove>();
        mover.StartAI();
        List<FindWayPlanStruct> plans = [];
        AIPlans.UpdatePlans(hero, plans);
        Assert.True(plans.Count >= 5);
        // Lists start and goal of each ordered pair in turn, so the hero walks between all of
        // them: platforms A and B give A, A, A, B, B, A, B, B.
        foreach (var goal in plans.SelectMany(from => plans.SelectMany(to => new[] { from, to })))
        {
            // OpenPoint tries nine points across the platform and takes the first whose distance
            // from the centre is between 5.5 and 17 and which has no other platform above it. With
            // left edge 5 and width 4, 5.4 is rejected and 5.8 is tried next. Platforms without
            // such a point are skipped.
            if (OpenPoint(hero, goal) is not { } point) continue;
            // Null means that no result has come yet. Either result ends the wait, and false then
            // fails the assertion with the trail walked so far.
            bool? arrived = null;
            mover.MoveToDestination(point, result => arrived = result);
            List<string> trail = [];
            PlayUntil(() =>
            {
                trail.Add($"{hero.Transform.Position.XY():0.0}");
                return arrived is not null;
            }, seconds: 20);
            Assert.True(arrived, $"To {point} by {string.Join(' ', trail.Distinct())}");
            Assert.InRange(Vector2.Distance(point, hero.Transform.Position.XY()), 0, .5f);
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void It_is_there_at_the_edge_of_the_field_though_its_platform_goes_on(int side)
    {
        Begin(new(), new());
        var hero = Fight.allRoles[side];
        var plans = hero.Object.Add<AIPlans>();
        var mover = hero.Object.Add<NFAIMove>();
        plans.StartAI();
        mover.StartAI();
        var rear = new Vector2(plans.RearEdge(plans.MainPlan!), plans.MainPlan!.PlanTop);
        // Guards the premise: the goal must lie outside the range the hero may move in, or
        // arriving would prove nothing.
        Assert.False(hero.team!.moveRange.Contains(rear));
        var arrived = false;
        mover.MoveToDestination(rear, result => arrived = result);
        PlayUntil(() => arrived, seconds: 5);
    }

    [Fact]
    public void It_keeps_going_while_its_castle_crumbles_and_climbs_back_from_the_ground()
    {
        Begin(new(), new(Castle: Unarmed));
        Left.ScaleHealth(100);
        var orders = Orders(Right);
        New1v1AI.TakeOver(Right, 6);
        // Several pages can refer to one part, hence Distinct. The array fixes the list before
        // destruction starts to change the castle.
        foreach (var part in RightCastle.Pages.Select(page => page.pageUnitInfo).OfType<NFUnitInfo>().Distinct().ToArray())
        {
            // A part may already have fallen with an earlier one. Clearing the orders afterwards
            // makes each step wait for a new order to walk.
            if (!part.destroyed) part.unit!.MyDestroy(NFDestroyEvent.OfItself(part.unit));
            orders.Clear();
            PlayUntil(() => orders.Count > 0, seconds: 15);
        }
        Right.PlaceAt(new(12, Right.team!.downBounds.Max.Y, 0));
        // Standing alone would already be true on the ground, so the height above GroundLine is
        // what proves the climb.
        PlayUntil(() => Right.trans!.IsGround() && Right.Transform.Position.Y > Right.team.GroundLine);
        Assert.Empty(Errors);
    }

    [Fact]
    public void It_leaves_the_line_of_fire_of_a_skill()
    {
        Begin(new(Deck: "0,80013"), new(Castle: Castle("7000@7,0 7000@7,1")));
        Right.AILevelOfDifficulty = new(6) { openZeroDelay = true };
        var response = Right.Object.Add<AIResponsePlayerSkills>();
        var movement = Right.Object.Add<AIMoveStrategy>();
        response.isOnlyDodge = true;
        response.StartAI();
        movement.StartAI();
        // Idle walking would also change the position compared below, so it is stopped and the
        // hero gets time to settle.
        movement.StopIdleMove();
        Play(4);
        var (place, health) = (Right.Transform.Position, Right.hp);
        Left.Attack(Right.heart!.Position.XY(), Left.GetSkillInfo(80013, 0)!);
        // The start of the dodge has to be awaited first, since waiting only for its end could
        // succeed before it began.
        PlayUntil(() => movement.isStartDodgePlayerSkill);
        PlayUntil(movement.IsNotDodge);
        Assert.NotEqual(place, Right.Transform.Position);
        Assert.Equal(health, Right.hp);
    }

    [Fact]
    public void Without_a_usable_skill_or_a_platform_it_waits_and_tries_again()
    {
        Begin(new(), new(100005));
        Left.ScaleHealth(100);
        var (casts, orders, platforms) = (Casts(Right), Orders(Right), Right.team!.FindWayPlanStructs);
        Right.team.FindWayPlanStructs = [];
        // The seal is removed below under the same key. While it lasts, Cards leaves basic attacks
        // out of the count, so only other skills would break the expectation.
        Right.AddPConver(NFUnit.StatusType.SEALSKILL, "0123");
        New1v1AI.TakeOver(Right, 6);
        Play(20);
        Assert.Equal((0, 0), (Cards(Right, casts).Count(), orders.Count));
        Right.team.FindWayPlanStructs = platforms;
        Right.RemovePConver(NFUnit.StatusType.SEALSKILL, "0123");
        PlayUntil(() => Cards(Right, casts).Any() && orders.Count > 0, seconds: 15);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Switched_off_it_does_nothing_until_it_is_switched_on_again()
    {
        Begin(new(), new());
        Left.ScaleHealth(100);
        var ai = New1v1AI.TakeOver(Right, 6);
        PlayUntil(() => Right.Get<AIMoveStrategy>()!.IsMoving);
        ai.StopAI();
        // Attached after the stop, these lists hold only what happens while the AI is off. Here
        // basic attacks count too.
        var (casts, orders) = (Casts(Right), Orders(Right));
        Play(15);
        Assert.Equal((0, 0), (casts.Count, orders.Count));
        ai.StartAI();
        PlayUntil(() => Cards(Right, casts).Any() && orders.Count > 0, seconds: 15);
    }

    [Fact]
    public void When_one_of_two_opponents_falls_it_turns_to_the_other()
    {
        var setup = Duelist.Setup(new(), new(), GamePara.FIGHT_TYPE_Test);
        // A third fighter joins the right team with the right user's skills. Begin only builds
        // fights of two, so the fight is started directly.
        setup.Add(new() { id = -2, team = FightDataStruct.UserData.RightTeam }, new() { roleid = 100001 }, setup.userSkills[Duelist.RightUserId]);
        HeadlessFight.Start(setup, show: false);
        NFController.current!.canAutoAttack = false;
        New1v1AI.TakeOver(Left, 6);
        Play(3);
        // There, the first fall doesn't end the fight.
        Fight.fightType = GamePara.FIGHT_TYPE_BIGMAP_CASTLE;
        Right.hp = 0;
        Right.MyDestroy(NFDestroyEvent.OfItself(Right));
        // Recording starts after the fall, so casts at the first opponent can't satisfy the wait.
        var (casts, orders) = (Casts(Left), Orders(Left));
        PlayUntil(() => casts.Contains(Left.attackSkillId) && Cards(Left, casts).Any() && orders.Count > 0, seconds: 15);
    }

    static string Unarmed =>
        Castle("7000@0,2 7000@0,3 7000@0,4 7000@0,5 7000@0,6 7000@0,7 7000@1,2 7000@1,3 7000@3,2 7000@5,0 7000@5,1 7000@5,2 7000@5,3 7000@7,0");

    static void Begin(Duelist left, Duelist right, int seed = 1)
    {
        HeadlessFight.Start(Duelist.Setup(left, right, GamePara.FIGHT_TYPE_Test), seed, show: false);
        NFController.current!.canAutoAttack = false;
        Play(1);
    }

    static List<int> Casts(NFRole hero)
    {
        List<int> casts = [];
        hero.OnUseSkill += use => casts.Add(use.skillId);
        return casts;
    }

    /// <summary>
    /// The filter runs anew at each enumeration, so a query repeated in a poll sees casts added
    /// since.
    /// </summary>
    static IEnumerable<int> Cards(NFRole hero, List<int> casts) => casts.Where(id => id != hero.attackSkillId && id != hero.bigSkillId);

    /// <summary>The orders to walk, without those to stop.</summary>
    static List<int> Orders(NFRole hero)
    {
        List<int> orders = [];
        hero.OnMove += direction => orders.AddRange(direction == 0 ? [] : [direction]);
        return orders;
    }

    static string Panel(NFRole hero) => string.Join(',', hero.skillInfos.Take(AIData.PanelSize).Select(skill => skill.id));

    /// <summary>A point of a platform with nothing built above it.</summary>
    static Vector2? OpenPoint(NFRole hero, FindWayPlanStruct plan) => Enumerable.Range(1, 9)
        .Select(tenth => (Vector2?)new Vector2(plan.PlanLeft + plan.Width * tenth / 10, plan.PlanTop))
        .FirstOrDefault(point => MathF.Abs(point!.Value.X) is > 5.5f and < 17
            && FindWayPlanStruct.Under(point.Value with { Y = 100 }, hero.team!.FindWayPlanStructs!) == plan);
}
