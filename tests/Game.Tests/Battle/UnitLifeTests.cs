/*
 * Follows a unit from Init and MyStart through its end and into a second life, together with the
 * record that outlives it. The constructor registers one kind, YP_2, with a counter, growth per
 * level and three trees; tests that pass Row build units of it. Destroy sends a destroy message
 * and then runs three frames, because an end may be spread over several. Tests that have to look
 * in between call MyDestroySync or MyDestroy themselves. The list told gathers events in the order
 * they are raised.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

public class UnitLifeTests : BattleTest
{
    readonly List<string> told = [];

    /// <summary>
    /// xUnit makes a new instance for each test, so a test may change this kind, as the one with
    /// the broken class name does, without spoiling the next.
    /// </summary>
    public UnitLifeTests()
    {
        var kind = new NFExt
        {
            collecters = new() { ["rage"] = new() { name = "rage", className = "NFCL_CustomInt", fieldNames = ["val"], fieldVals = [3] } },
            actiontrees = new()
            {
                ["walk"] = Named("walk", "1 Stay\n-1>1"),
                ["unused"] = Named("unused", "", dontUse: true),
                ["end"] = Ending("end"),
            },
        };
        ConfigFile.extInfos["YP_2"] = kind;
        // Growth is multiplied in once per level above the first. At level 3 hp is 100 * 1.5 * 1.5
        // = 225, rage 3 * 2 * 2 = 12 and steps in the walk tree 10 * 2 * 2 = 40. The part before
        // the first dot picks the row, the unit or a tree by name; none matches no tree of this
        // kind.
        GamePara._allNFLvUpInfo["YP_2"] = new("YP_2",
            new() { ["lvupvalue"] = "<TABLE>.hp.val=1.5&<MAIN>.rage.val=2&walk.steps.val=2&none.x.val=2" }, null, null, null);
        kind.actiontrees["walk"].collecters!["steps"] = new() { name = "steps", className = "NFCL_CustomFloat", fieldNames = ["val"], fieldVals = [10] };
    }

    /// <summary>
    /// Yields a new table at each read, so two units never share a row through it.
    /// </summary>
    static Hashtable Row => new() { ["id"] = "YP_2", ["hp"] = 100, ["tags"] = "tower,stone" };

    [Fact]
    public void A_unit_begins_with_what_its_kind_and_its_creator_give_it()
    {
        // A chain of hero 2, servant 3 and unit 40. The direct creator of the last is the servant,
        // while the role and the base creator both lead back to the hero.
        var hero = NewUnit<NFRole>(2, []);
        var servant = NewUnit<NFServant>(3, [], hero);
        var unit = NewUnit<NFServant>(40, Row, servant, level: 3);

        Assert.Equal(["walk", "end"], unit.actionTrees.Select(tree => tree.name));
        Assert.All(unit.actionTrees, tree => Assert.True(tree.Active));
        Assert.Equal((225, 12, 40), (unit.GetP<float>("hp"), unit.GetP<int>("rage"), unit.actionTrees[0].GetP<float>("steps")));
        Assert.Equal(100, Row["hp"]);

        var record = NFUnit.GetUnit(0, 40)!;
        Assert.Same(unit, record.unit);
        Assert.Equal((hero.GetInfo(), hero.GetInfo(), servant.GetInfo()), (record.createrRole, record.createrBase, record.creater));
        Assert.Equal((3, "tower,stone,servant", TeamType.Right), (record.level, record.tags!.ToString(), record.teamType));
        Assert.Equal(41, NFUnit.GetID());

        // Level 1 gives the plain values back, so a new level is worked out from the base and not
        // from the 225 reached before.
        unit.ReUnitDataLvUp(1);
        Assert.Equal((100, 3, 10), (unit.GetP<float>("hp"), unit.GetP<int>("rage"), unit.actionTrees[0].GetP<float>("steps")));
    }

    [Fact]
    public void A_second_life_begins_anew()
    {
        var unit = NewUnit<NFServant>(5, Row);
        unit.AddTag("old");
        unit.SetP("rage", 99);
        unit.AddPConver(NFUnit.StatusType.FROZEN, true);
        unit.AddPConver(NFUnit.StatusType.ATTACK, 50f);
        GamePara._allNFLvUpInfo["9"] = new("9", null, null, null, null);
        unit.SkillMyStart(new() { id = 9, unit = unit, info = [], treeInfo = Named("skill", "1 Stay\n-1>1") }, createNew: true);
        Assert.Equal(3, unit.actionTrees.Count);
        // Held on to before the end, because the next start gives the unit another record. This
        // one has to keep its rage of 99 and its tags.
        var first = unit.GetInfo()!;
        Destroy(unit);
        Assert.Equal((true, null, 99), (first.destroyed, first.unit, first.collecters!["rage"].GetObjVal(true)));

        Start(unit, 6, Row);
        Assert.Equal((3, false, 1), (unit.GetP<int>("rage"), unit.FrozenState, unit.GetStatusP<float>(NFUnit.StatusType.ATTACK)));
        Assert.Equal(["walk", "end"], unit.actionTrees.Select(tree => tree.name));
        Assert.Same(unit.actionTrees[0].entry, unit.actionTrees[0].currentAction);
        Assert.Empty(unit.skillInfos);
        Assert.Equal(("tower,stone,servant", "tower,stone,servant,old"), (unit.tags!.ToString(), first.tags!.ToString()));
        Assert.NotSame(first, unit.GetInfo());
        Assert.Equal(99, first.collecters!["rage"].GetObjVal(true));
        Destroy(unit);
        Assert.False(unit.Active);
        Assert.Empty(Errors);
    }

    [Fact]
    public void It_ends_once_and_waits_for_the_tree_that_plays_its_end()
    {
        var unit = NewUnit<NFServant>(5, Row);
        Step(2);
        unit.AddPConver(NFUnit.StatusType.STOPLOGIC, true);
        unit.OnMyDestroy += msg => told.Add($"destroyed by {msg!.from!.id}");
        unit.OnTrueMyDestory += msg => told.Add($"gone {msg!.target!.unit is null}");
        var ending = unit.actionTrees[1];
        // The link from the entry is barred by its FALSE condition, so the test moves the tree to
        // node 1 by hand. As long as it stays there, the unit may not go.
        ending.actions[1].Arrive(null);
        ending.SetCurrentAction(ending.actions[1], 1);

        Destroy(unit);
        Destroy(unit);
        Assert.Equal(["destroyed by 0"], told);
        Assert.Equal((true, false, true), (unit.Active, unit.actionTrees[0].Active, ending.Active));
        // Stopping the node opens the way over 1>-2 to the exit, even though the unit's logic is
        // stopped. The record has let go of the unit by the time OnTrueMyDestory is raised.
        ending.actions[1].MyStop();
        Step(3);
        Assert.Equal(["destroyed by 0", "gone True"], told);
        Assert.Equal((false, false), (unit.Active, unit.Object.Active));
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_client_that_does_not_decide_lets_the_trees_catch_up()
    {
        Fight.clientId = 1;
        var unit = NewUnit<NFServant>(5, Row);
        var msg = NFDestroyEvent.Create(new(), Unit.GetInfo(), unit.GetInfo())!;
        // On client 1 the plain call neither ends the unit nor marks its record as sent. The call
        // with ignoreSync starts the end, which then waits for the trees.
        unit.MyDestroySync(msg);
        Assert.False(unit.GetInfo()!.sendDestroyed);
        msg.treeRunCounts = [1];
        unit.MyDestroySync(msg, ignoreSync: true);
        Assert.True(unit.Active);
        // The first check comes in the second step.
        Step(3);
        Assert.False(unit.Active);
    }

    [Fact]
    public void What_happened_to_a_unit_before_it_was_here_happens_when_it_comes()
    {
        // The record is made for id 5 before there is such a unit. The unit that later starts
        // under that id takes the record over, and with it the end that is waiting.
        var early = NFUnitInfo.CreateEmptyInfo(5, 0, "YP_2", typeof(NFServant), TeamType.Left, 1, new(), 1);
        Fight.Get<NFFightSync>()!.AddDestroySync(NFDestroyEvent.Create(new(), Unit.GetInfo(), early));
        Frames(3);
        var unit = NewUnit<NFServant>(5, Row);
        Assert.Same(early, unit.GetInfo());
        Assert.True(unit.Active);
        Frames(3);
        Assert.False(unit.Active);
    }

    [Fact]
    public void A_record_made_ahead_of_a_buff_learns_whom_the_buff_is_on()
    {
        // The type passed here decides the type of the record, so it is an NFBuffInfo from the
        // beginning, but addToUnit is not known until MyStart is given the unit.
        var early = NFUnitInfo.CreateEmptyInfo(5, 0, "BF_2", typeof(NFBuff), TeamType.Left, 1, new(), 1);
        var buff = new SceneObject("buff").Add<NFBuff>();
        buff.Init([]);
        buff.MyStart(0, 5, Fight.teamL, null, Unit.GetInfo()!, new());
        Assert.Same(early, buff.GetInfo());
        Assert.Same(Unit.GetInfo(), Assert.IsType<NFBuffInfo>(early).addToUnit);
    }

    [Fact]
    public void A_unit_that_is_used_again_as_soon_as_it_is_gone_has_its_body()
    {
        var home = new SceneObject("unit");
        var trans = home.Add<NFTransform>();
        var unit = home.Add<NFServant>();
        Start(unit, 5, []);
        // Starts the next life inside the event itself. What the old life switches off has to be
        // off before that, or the new one would lose its collider and transform.
        unit.OnTrueMyDestory += _ => Start(unit, 6, []);
        unit.MyDestroy(null);
        Assert.Equal((6, true, true, true), (unit.id, unit.Active, unit.nfCollider.Active, trans.Active));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_unit_that_is_torn_down_with_its_scene_waits_for_nothing()
    {
        var unit = NewUnit<NFServant>(5, Row);
        unit.OnTrueMyDestory += _ => told.Add("gone");
        // The fight goes first and no frame follows, so the unit has to end within DestroyNow,
        // without the wait that trees otherwise get.
        Fight.Object.DestroyNow();
        unit.Object.DestroyNow();
        Assert.Equal(["gone"], told);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_unit_whose_behaviour_is_broken_does_not_stay()
    {
        ConfigFile.extInfos["YP_2"]!.actiontrees!["walk"].actions[1].className = "NFA_Nothing";
        var unit = new SceneObject("unit").Add<NFServant>();
        var message = Assert.Throws<QelException>(() => unit.Init(Row)).Message;
        Assert.All(["YP_2", "walk", "NFA_Nothing"], part => Assert.Contains(part, message));
        Frames(1);
        Assert.True(unit.Destroyed);
    }

    [Fact]
    public void Its_record_knows_where_it_is_and_was()
    {
        var unit = NewUnit<NFServant>(5, Row);
        var record = unit.GetInfo()!;
        unit.Transform.Position = new(1, 2, 0);
        Step(2);
        Assert.Equal(new(1, 2, 0), record.heartPosition);
        // Shows in the record at once, while the unit itself moves there in the next step.
        record.setPosition = new(5, 0, 0);
        Assert.Equal((new(5, 0, 0), new(1, 2, 0)), (record.position, unit.Transform.Position));
        Step();
        Assert.Equal(new(5, 0, 0), unit.Transform.Position);
        unit.Transform.Position = new(7, 0, 0);
        Destroy(unit);
        Assert.Equal(new(7, 0, 0), record.position);
    }

    [Fact]
    public void Creators_hear_what_is_made_and_attacked_on_their_behalf()
    {
        var hero = NewUnit<NFRole>(2, []);
        var servant = NewUnit<NFServant>(3, [], hero);
        var arrow = NewUnit<NFArrow>(4, [], servant);
        var spark = NewUnit<NFArrow>(5, [], arrow);
        foreach (var (name, record) in new[] { ("hero", hero.GetInfo()!), ("servant", servant.GetInfo()!), ("arrow", arrow.GetInfo()!) })
        {
            record.OnCreateUnit += made => told.Add($"{name} made");
            record.OnCreatorCreateUnit += made => told.Add($"{name} answers for {made.baseUnits.Count}");
            record.OnBaseCreateUnit += _ => told.Add($"{name} began it");
            record.OnAttack += _ => told.Add($"{name} attacked");
            record.OnChildAttack += _ => told.Add($"{name} helped");
            record.OnCreatorAttackUnit += _ => told.Add($"{name} answers");
            record.OnBaseAttackUnit += _ => told.Add($"{name} began it");
        }
        // The arrow hears of its own spark, the servant answers for it and the hero counts as the
        // beginning. The attack below goes up the same line, with the servant also hearing that
        // its child attacked.
        NFCreateUnitEvent.Create(arrow, null, spark);
        Assert.Equal(["arrow made", "servant answers for 2", "hero began it"], told);
        told.Clear();
        arrow.GetInfo()!.AttackTarget(NFAttackEvent.Create(1, arrow.GetInfo(), Unit.GetInfo(), false, null));
        Assert.Equal(["arrow attacked", "servant helped", "servant answers", "hero began it"], told);
    }

    [Fact]
    public void What_a_unit_makes_takes_after_it()
    {
        var hero = NewUnit<NFRole>(2, [], level: 7);
        var tree = NFActionTree.Create(hero, Define(""), null);
        // A role passes on the SkillLevel of the tree, or 1 without one, and not its own level 7;
        // a servant passes on its own level 6. The index differs too: 9, the first argument, for
        // the role and 4, the last, for the servant.
        Assert.Equal((1, 1, 9), Of(CreateUnitParam.TreeCreate(9, hero, tree, 4)));
        tree.CreateOrSetP<NFCL_CustomInt, int>("SkillLevel", 5);
        Assert.Equal((5, 1, 9), Of(CreateUnitParam.TreeCreate(9, hero, tree, 4)));
        var servant = NewUnit<NFServant>(3, [], level: 6);
        Assert.Equal((6, 1, 4), Of(CreateUnitParam.TreeCreate(9, servant, NFActionTree.Create(servant, Define(""), null), 4)));

        (int, int, int) Of(CreateUnitParam made) => (made.createLevel, made.createQuality, made.createIndex);
    }

    [Fact]
    public void A_report_marks_what_is_not_as_the_row_has_it()
    {
        var unit = NewUnit<NFServant>(5, Row, level: 2);
        unit.AddPRateAdd(NFUnit.StatusType.ATTACK, .5f);
        var report = unit.DebugAllStr().ToString();
        // Dashes mark a changed value, spaces an unchanged one. At level 2 hp is 100 * 1.5 = 150
        // and rage 3 * 2 = 6; the rate of .5 is added to 1 and gives 1.5.
        foreach (var line in new[] { "-----攻击(ATTACK):1.5", "     受到伤害(GETHARM):1", "-----hp:150", "     id:\"YP_2\"", "rage:6", "[walk]" })
            Assert.Contains(line, report);
    }

    static NFTreeInfo Named(string name, string lines, bool dontUse = false)
    {
        var tree = Define(lines);
        (tree.name, tree.dontUse) = (name, dontUse);
        return tree;
    }

    /// <summary>
    /// Rests at its entry until a test moves it on. A unit destroyed in that state does not wait
    /// for it and is gone within the frames that Destroy runs.
    /// </summary>
    static NFTreeInfo Ending(string name)
    {
        var tree = Named(name, "1 Stay\n-1>1 <FALSE>\n1>-2");
        (tree.actions[NFActionInfo.Entry].className, tree.actions[NFActionInfo.Exit].className) = (nameof(NFA_DestroyEntry), nameof(NFA_DestroyExit));
        return tree;
    }

    void Destroy(NFUnit unit)
    {
        unit.MyDestroySync(NFDestroyEvent.Create(new(), Unit.GetInfo(), unit.GetInfo()));
        Frames(3);
    }

    /// <summary>Frames with a step each.</summary>
    static void Frames(int count) => World.RunFor(count * .04, .04);
}
