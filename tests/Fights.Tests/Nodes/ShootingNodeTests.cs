/*
 * Fires projectiles through shooting nodes and checks where, when and under which ids they appear.
 * The constructor listens to both heroes and logs each arrow in one list as it is created; the
 * tests let time pass and then read that list. Volley supplies the blackboard keys that the shared
 * node text refers to. The last test leaves the log aside and follows the element state of one
 * arrow.
 */
using System.Numerics;
using Keepfall.Game;
using Keepfall.Game.Tests;

namespace Keepfall.Fights.Tests;

public sealed class ShootingNodeTests : NodeTest
{
    const string Shoots = $"NFA_Shoots arrowIDs=ids clientID=client arrowTemplateID={Arrow} startPos=from targetPos=to";

    /// <summary>
    /// Target and time are noted at creation, so later movement of the arrow cannot change what is
    /// checked.
    /// </summary>
    readonly List<(NFArrow Arrow, Vector3 Target, float Time)> fired = [];

    /// <summary>
    /// The base constructor has already started the fight, so the heroes exist here. Both are
    /// watched because one test shoots from the right.
    /// </summary>
    public ShootingNodeTests()
    {
        foreach (var hero in Fight.allRoles)
            hero.GetInfo()!.OnCreateUnit += made =>
            {
                if (made.createUnit!.unit is NFArrow arrow) fired.Add((arrow, arrow.targetPos, QelFixedUpdateManager.time));
            };
    }

    /// <summary>
    /// Shots run level at height 8, with ids counting up from 500. A count of 0 gives an empty
    /// list, enough for a node that takes a single id.
    /// </summary>
    static (string, object?)[] Volley(int ids, float distance = 12) =>
        [.. NewId, ("ids", Enumerable.Range(500, ids).ToList()), ("from", new Vector3(0, 8, 0)), ("to", new Vector3(distance, 8, 0))];

    [Fact]
    public void A_shot_without_a_skill_use_waits_and_goes_for_the_nearest_opponent()
    {
        var heart = Right.heart!.Position;
        Run($"NFA_SimpleShoot arrowTemplateId={Arrow} waitTime=0.5");
        // Stopped before its wait is over, this node must not shoot, so a single arrow is expected
        // after 0.6 s in all.
        Run($"NFA_SimpleShoot arrowTemplateId={Arrow} waitTime=0.5").MyStop();
        Play(.4);
        Assert.Empty(fired);
        Play(.2);
        Near(heart, Assert.Single(fired).Target);
    }

    [Fact]
    public void A_pooled_node_from_a_rebuilt_tree_shoots_in_a_new_one()
    {
        // Run would define a new text on each call, while here both trees have to be built from
        // the same info.
        var info = TreeText.Define($"2 NFA_WaitTime waitTime=1000\n-1>1\n1>2\n1 NFA_SimpleShoot arrowTemplateId={Arrow}");
        var rebuilt = NFActionTree.Create(Left, info, null);
        rebuilt.Init(Left, info, null);
        rebuilt.MyStart();
        rebuilt.MyStop();

        var tree = NFActionTree.Create(Left, info, null);
        Left.actionTrees.Add(tree);
        tree.MyStart();
        Play(.2);
        Assert.Single(fired);
    }

    [Fact]
    public void A_straight_shot_is_turned_by_its_angle_and_joins_a_group()
    {
        var arrow = (NFArrow)Made(Run(
            $"NFA_Shoot arrowID=id arrowClientID=client arrowTemplateId={Arrow} startPos=from targetPos=to "
            + "collectAngle=angle groupId=group speedRandom=more createTarget=made",
            [.. Volley(0, distance: 10), ("angle", 30f), ("group", 7), ("more", .5f)]));
        // A distance of 10 turned by 30 degrees gives 10 * cos = 8.66 across and 10 * sin = 5 up
        // from height 8, hence 13.
        Near(new(8.66f, 13, 0), arrow.targetPos);
        Assert.Equal(("7Left", 1.5f), (arrow.groupId, arrow.GetP<float>("speedrate")));
    }

    [Fact]
    public void Waves_keep_their_intervals_and_ids()
    {
        var tree = Run($"{Shoots} shotWaveCount=2 shotWaveNum=3 everyShotInterval=0.1 shotWaveInterval=0.5 createTargetList=out", Volley(6));
        Play(2);
        // Times are counted in steps of 0.04 s. The 0.1 s interval takes 3 steps and the 0.5 s
        // pause 13, and both pass between the waves: 6 + 3 + 13 = 22.
        Assert.Equal([0, 3, 6, 22, 25, 28], fired.Select(shot => (int)MathF.Round((shot.Time - fired[0].Time) / .04f)));
        Assert.Equal(Enumerable.Range(500, 6), tree.GetP<List<NFUnitInfo>>("out")!.Select(record => record.id));
    }

    [Fact]
    public void Offsets_repeat_shrink_with_the_distance_and_mirror_on_the_right()
    {
        Run(Right, $"{Shoots} shotWaveCount=1 shotWaveNum=3 curve_endOffsetList=ends endOffsetInTeam=true",
            [.. Volley(3, distance: 6), ("ends", new List<Vector3> { new(2, 0, 0), new(0, 2, 0) })]);
        // Two offsets serve three shots, so the third takes the first again. At this distance they
        // are halved, and x changes sign on the right: 6 - 1 = 5 and 8 + 1 = 9.
        Assert.Equal([new(5, 8, 0), new(6, 9, 0), new(5, 8, 0)], fired.Select(shot => shot.Target));
    }

    [Fact]
    public void A_volley_calls_a_chain_of_nodes_for_each_shot()
    {
        Left.energy = 0;
        // The extra lines become nodes 5 and 6 of the same tree. Only the shooting node calls
        // them, with n at 0, 1 and 2, so the energy grows by 1 + 2 + 3 = 6.
        Run($"""
            {Shoots} shotWaveCount=1 shotWaveNum=3 useEndShootCallAction=true endShootCallAction=5 currentShootWaveNum=n tempCreateTarget=made
            5 NFA_AddEnergy targetUnit=me value=n+1
            6 NFA_SetUnitSyncState targetUnitInfo=made
            5>6
            """, [.. Volley(3), ("n", 0)]);
        Assert.Equal(6, Left.energy);
        Assert.All(fired, shot => Assert.True(shot.Arrow.GetInfo()!.syncClose));
    }

    [Fact]
    public void An_error_after_a_wait_names_unit_tree_and_node_and_the_tree_goes_on()
    {
        // One id for three shots: the first shot works, and the second fails after the interval,
        // inside a later step and not inside Run.
        var tree = Run($"{Shoots} shotWaveCount=1 shotWaveNum=3 everyShotInterval=0.1", Volley(1));
        Play(1);
        Assert.Matches("(?s)100003.*test.*1--NFA_Shoots", Assert.Single(Errors));
        Assert.Equal(2, tree.currentAction!.id);
        // Inactive objects count too, so a half-made second arrow would show up here.
        Assert.Single(Fight.Object.FindAllBelow<NFArrow>(inactiveToo: true));
        // The expected error has to be cleared, because Dispose fails on any that is left.
        Errors.Clear();
    }

    [Fact]
    public void Fire_adds_up_on_a_projectile_and_ice_puts_it_out()
    {
        var arrow = Create(NFUnitType.Arrows, Arrow, new(0, 8, 0));
        var cause = Create(NFUnitType.Servants, Servant).GetInfo()!;
        var element = arrow.Get<NFActionMount_ArrowState>()!;
        // The rows build on each other on one arrow. A second 1 is refused and leaves the state at
        // -3, and 4 brings it back to 0. The tag must be there exactly while the state is
        // negative.
        foreach (var (operation, taken, state) in ((int, bool, int)[])[(1, true, -1), (3, true, -3), (1, false, -3), (4, false, 0)])
        {
            var tree = Run(
                $"NFA_OperationArrowState operation={operation} operationInfo=arrow addStateInfo=cause inEffectName=glow-fire outAddResult=out",
                ("arrow", arrow), ("cause", cause));
            Assert.Equal((taken, state, state < 0), (tree.GetP<bool>("out"), (int)element.NowState, arrow.tags!.HasTag("附着火")));
        }

        Assert.True(cause.destroyed);
    }
}
