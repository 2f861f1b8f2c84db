/*
 * Checks ways that wait for events: that an event opens the right ones, fills the tree's values
 * and leaves no listener behind. Wait writes a tree whose way from node 1 to node 2 carries the
 * trigger; Start builds it for a unit, sets the units as its values and lets it reach node 1. Do
 * raises what a word names, and Step lets the tree act on it. The field tree holds the tree
 * started last, so a test with several must keep the earlier ones itself. Listening searches the
 * event sources by reflection for triggers still subscribed.
 */
using System.Collections;
using System.Numerics;
using System.Reflection;

namespace Keepfall.Game.Tests;

/// <summary>Ways that wait for events. What happens is named by a few words: see <see cref="Do"/>.</summary>
public class TriggerTests : CastTest
{
    /// <summary>
    /// Set by Start, so it is null until a test calls Wait or Start. Do and Listening read it too.
    /// </summary>
    NFActionTree tree = null!;

    public TriggerTests()
    {
        // Do and Listening rely on NFStorage.current, so the fight gets a storage here.
        Fight.Object.Add<NFStorage>();
        // The word aim1 aims with this id. In the rows it opens the arrow's trigger with
        // skillID=0, but not the hero's with skillID=1.
        Hero.attackSkillId = 1;
        // Do uses this skill as skillInfos[0], and the rows listen for its id 20.
        Hero.skillInfos.Add(new() { id = 20, unit = Hero, cost = 5, maxStorageTime = 4 });
    }

    /// <summary>A tree of a unit waits for the event, gets its values, goes on, comes back and waits again; when it ends, nobody is left who listens.</summary>
    [Theory]
    [InlineData("arrow", "touch", "NFT_OnCollde collideBBName=a collideFromUnitBBName=b collideToUnitBBName=c", "CollideEvent arrow foestower")]
    [InlineData("arrow", "enter", "NFT_OnCollideEnter collideFromUnitBBName=a collideToUnitBBName=b", "arrow foestower")]
    [InlineData("arrow", "exit", "NFT_OnCollideLeave collideToUnitBBName=a", "foestower")]
    [InlineData("arrow", "touch", "NFT_OnCollides collideBBNames=a collideFromUnitBBNames=b collideToUnitBBNames=c collidesCount=d",
        "CollideEvent+CollideEvent arrow+arrow foestower+foe 2")]
    [InlineData("arrow", "enter", "NFT_OnCollideEnters collideToUnitBBNames=a", "foestower+foe")]
    [InlineData("arrow", "exit", "NFT_OnCollideLeaves collidesCount=a", "2")]
    [InlineData("tower", "tower makes", "NFT_OnCreateUnit createUnitData=a eventTreeData=b", "arrow other")]
    [InlineData("foe", "tower makes", "NFT_OnCreateUnit listenUnitName=tower createUnitData=a", "arrow")]
    [InlineData("hero", "arrow makes", "NFT_OnBaseCreateUnit createUnitData=a", "arrow")]
    [InlineData("tower", "arrow makes", "NFT_OnCreatorCreateUnti createUnitData=a formUnitData=b baseUnitsData=c", "arrow arrow arrow+tower")]
    [InlineData("foe", "start", "NFT_OnFightUnitStart createUnit=a", "tower")]
    [InlineData("tower", "click", "NFT_OnClickScreen clickEventName=a nfUnitName=b clientIDName=c worldPosName=d", "ClickScreenEvent hero 0 <7, 2>")]
    [InlineData("tower", "autoclick", "NFT_OnClickScreen useCreatorClick=true checkAllClick=true worldPosName=a", "<7, 2>")]
    [InlineData("foe", "key", "NFT_OnKeyBoard keyCode=97", "")]
    [InlineData("foe", "shiftkey", "NFT_OnKeyBoard keyCode=97 useShift=true", "")]
    [InlineData("hero", "move", "NFT_OnMove", "")]
    [InlineData("foe", "jump", "NFT_OnMove listenUnit=hero", "")]
    [InlineData("hero", "land", "NFT_OnStandLandState checkTeamType=1 standUnit=a", "foe")]
    [InlineData("foe", "land", "NFT_OnStandLandState checkTeamType=0 standUnit=a", "foe")]
    [InlineData("hero", "leave", "NFT_OnStandLandState checkTeamType=2 StateType=1 standUnit=a", "foe")]
    [InlineData("arrow", "attack", "NFT_OnAttack attackTargetUnit=a attackHarmValue=b", "foe 7")]
    [InlineData("foe", "attack", "NFT_OnAttack listenUnitName=arrow attackTargetUnit=a", "foe")]
    [InlineData("tower", "attack", "NFT_OnCreatorAttackUnit attackFromUnit=a attackTargetUnit=b", "arrow foe")]
    [InlineData("tower", "crit", "NFT_OnCreatorAtkCritucal getFromUnit=known getToUnit=known2", "")]
    [InlineData("tower", "attack", "NFT_OnCreatorAtkCritucal cirtRate=1.1 checkSelf=true", "")]
    [InlineData("hero", "hit", "NFT_OnHarm harmEvent=a harmUnit=b getHarmUnit=c harmValue=d baseHarmValue=e harmTag=f",
        "HarmEvent foestower hero 5 4 fire,far")]
    [InlineData("foe", "hit", "NFT_OnHarm listenUnit=hero harmSkillID=a harmSkillLV=b harmFromRole=c", "10017 3 foe")]
    [InlineData("hero", "hit", "NFT_OnDodge dodgeRate=speed+1 getFromUnit=known", "")]
    [InlineData("hero", "push", "NFT_OnAddImpulse checkG=true impulseBBName=a impluseUnitBBName=b impluseTransBBName=c impluseValueBBName=d opengravity=e",
        "AddImpulseEvent hero motion_of_hero <1, 2> True")]
    [InlineData("hero", "skill", "NFT_OnUseSkill ignoreSkillInfo=true useSkillBBName=a skillTargetPos=b skillStorage=c outSkillData=known",
        "UseSkillEvent <7, 2, 0> 1.5")]
    [InlineData("hero", "ownskill", "NFT_OnUseSkillById skillTargetPos=place skillAuto=flag skillStorage=number skillMaxStorage=number", "")]
    [InlineData("foe", "begin", "NFT_OnTreeSkillStart listenUnitName=hero listenSkillID=19.5+1 listenSkillAddIndex=2 skillID=a eventTreeData=b", "20 other")]
    [InlineData("foe", "turn", "NFT_OnTreeTurnEnd listenUnitName=hero turnEndUnit=a turnEndTree=b", "hero other")]
    [InlineData("foe", "turn", "NFT_OnTreeTurnEnd listenTreeName=othertree listenUnitName=foe turnEndTree=a", "other")]
    [InlineData("hero", "notice", "NFT_OnNoticeEvent listenKey=ShotOver dataBBName=a", "9")]
    [InlineData("hero", "aim", "NFT_OnSetTargetByID skillID=20 checkCD=true targetPosName=a nfRoleName=b", "<7, 2, 0> hero")]
    [InlineData("arrow", "aim1", "NFT_OnSetTargetByID skillID=0 useCreatorClick=true targetPosName=a", "<7, 2, 0>")]
    [InlineData("hero", "unaim", "NFT_OnUnSetTarget", "")]
    [InlineData("foe", "use", "NFT_OnUnSetTarget checkUnitName=hero checkAttackUnSet=true", "")]
    [InlineData("hero", "charge", "NFT_OnStorage skillID=20", "")]
    [InlineData("foe", "full", "NFT_OnStorage listenUnit=hero skillID=20 storageStateType=3", "")]
    [InlineData("hero", "fall", "NFT_OnStartResurrect waitResurrectTime=2*1", "")]
    [InlineData("foe", "rise", "NFT_OnEndResurrect listenUnitName=hero", "")]
    [InlineData("hero", "die", "NFT_OnDestroy listenUnitName=foestower tagsBBName=a desFromUnitBBName=b desToUnitBBName=c", "far arrow foestower")]
    public void A_way_opens_when_its_event_comes(string unit, string events, string trigger, string values)
    {
        Wait(unit, "<Event>", trigger);
        // The second turn shows that the way listens anew after coming back, and that the event
        // raised at node 2 was not kept.
        for (var turn = 0; turn < 2; turn++)
        {
            Assert.Equal(1, tree.currentAction!.id);
            Do(events);
            Step();
            Assert.Equal(2, tree.currentAction!.id);
            // Names of one letter come from the row's trigger and are sorted, so a, b and c give
            // the order of the expected text. Blanks part the values, hence the underscores. A hit
            // read into a to f gives: HarmEvent foestower hero 5 4 fire,far.
            Assert.Equal(values,
                string.Join(' ', tree.blackboard.Names.Where(name => name.Length == 1).Order()
                    .Select(name => Show(tree.blackboard[name]).Replace("motion of ", "motion_of_"))));
            // The tower can be destroyed only once, so there is no second turn.
            if (events == "die") break;
            // Nobody waits now.
            Do(events);
            Step();
            Assert.Equal(2, tree.currentAction!.id);
            // Node 2 has to complete before its way back to node 1 opens.
            tree.currentAction!.MyStop();
            Step();
        }
        // After two turns the way is listening again at node 1, so this stop has a subscription to
        // release.
        tree.MyStop();
        Assert.Empty(Listening());
        Assert.Empty(Errors);
    }

    /// <summary>
    /// These rows miss an opening one by a detail such as the listening unit, the team, the state
    /// or the id; shotover fails by its case alone. A rate of 0-1 dodges nothing, and a hit already
    /// dodged opens nothing even at rate 1. With checkSelf the trigger opens for an attack that it
    /// made critical itself, so one that was critical before does not count.
    /// </summary>
    [Theory]
    [InlineData("hero", "tower makes", "NFT_OnCreateUnit")]
    [InlineData("hero", "arrow makes", "NFT_OnCreatorCreateUnti")]
    [InlineData("tower", "autoclick", "NFT_OnClickScreen")]
    [InlineData("foestower", "click", "NFT_OnClickScreen useCreatorClick=true")]
    [InlineData("foe", "key", "NFT_OnKeyBoard keyCode=97 useShift=true")]
    [InlineData("hero", "stop", "NFT_OnMove")]
    [InlineData("tower", "move", "NFT_OnMove")]
    [InlineData("hero", "land", "NFT_OnStandLandState checkTeamType=0")]
    [InlineData("hero", "leave", "NFT_OnStandLandState checkTeamType=1")]
    [InlineData("tower", "attack", "NFT_OnAttack")]
    [InlineData("hero", "attack", "NFT_OnCreatorAttackUnit")]
    [InlineData("tower", "attack", "NFT_OnCreatorAtkCritucal")]
    [InlineData("tower", "crit", "NFT_OnCreatorAtkCritucal cirtRate=2 checkSelf=true")]
    [InlineData("hero", "hit", "NFT_OnDodge dodgeRate=0-1")]
    [InlineData("hero", "dodge", "NFT_OnDodge dodgeRate=1")]
    [InlineData("hero", "softpush", "NFT_OnAddImpulse checkG=true")]
    [InlineData("hero", "skill", "NFT_OnUseSkillById")]
    [InlineData("hero", "begin", "NFT_OnTreeSkillStart listenSkillID=21")]
    [InlineData("hero", "begin", "NFT_OnTreeSkillStart listenSkillAddIndex=1")]
    [InlineData("foe", "turn", "NFT_OnTreeTurnEnd")]
    [InlineData("hero", "notice", "NFT_OnNoticeEvent listenKey=shotover")]
    [InlineData("hero", "aim1", "NFT_OnSetTargetByID skillID=1")]
    [InlineData("hero", "aim", "NFT_OnSetTargetByID skillID=20 checkEnergy=true")]
    [InlineData("foe", "aim", "NFT_OnSetTargetByID skillID=20")]
    [InlineData("hero", "use", "NFT_OnUnSetTarget")]
    [InlineData("hero", "charge", "NFT_OnStorage skillID=20 storageStateType=1")]
    [InlineData("foe", "charge", "NFT_OnStorage skillID=20")]
    [InlineData("hero", "die", "NFT_OnDestroy")]
    public void It_lets_pass_what_does_not_concern_it(string unit, string events, string trigger)
    {
        Wait(unit, "<Event>", trigger);
        Do(events);
        Step();
        Assert.Equal(1, tree.currentAction!.id);
        // Without this, a trigger that failed would look like one that refused.
        Assert.Empty(Errors);
    }

    /// <summary>
    /// While node 1 still runs, the event opens none of these ways. Once it is complete, the empty
    /// expression opens with the next event. The second never does, because Probe says no to open.
    /// The third becomes true on completion but has to wait for an event to be asked.
    /// </summary>
    [Theory]
    [InlineData("", false, true)]
    [InlineData("<Event>&open", false, false)]
    [InlineData("<Event>&(<Complete>|open)", false, true)]
    public void Its_expression_is_asked_when_the_event_comes_and_at_no_other_time(string expression, bool opensBefore, bool opensAfter)
    {
        Wait("hero", expression, "NFT_OnMove");
        Do("move");
        Step();
        Assert.Equal(opensBefore ? 2 : 1, tree.currentAction!.id);
        tree.currentAction.MyStop();
        // Node 1 is complete now, but five steps without an event must not open the way.
        Step(5);
        Assert.Equal(1, tree.currentAction!.id);
        Do("move");
        Step();
        Assert.Equal(opensAfter ? 2 : 1, tree.currentAction!.id);
    }

    [Fact]
    public void The_next_node_gets_the_event()
    {
        Wait("hero", "<Event>", "NFT_OnHarm");
        Do("hit");
        Step();
        // The trigger names no values, yet the event itself travels along as the node's argument.
        // 5 is the value that Hit gives it.
        Assert.Equal(5, Assert.IsType<NFHarmEvent>(((Stay)tree.currentAction!).Arg).value);
    }

    [Theory]
    [InlineData("NFT_OnNoticeEvent listenKey=n dataBBName=v IsEventList=true", "1 2 3")]
    [InlineData("NFT_OnNoticeEvent listenKey=n dataBBName=v", "1")]
    public void Events_can_wait_until_the_tree_comes_back(string trigger, string taken)
    {
        Wait("hero", "<Event>", trigger);
        List<object?> seen = [];
        // All three come before the next step. The first opens the way; with IsEventList 2 and 3
        // wait their turn, without it they are lost.
        foreach (var n in (int[])[1, 2, 3]) Hero.NoticeToTreeEvent("n", n);
        // As long as an event waits, one step leads from node 2 to node 1 and on to node 2 again,
        // with v going from 1 to 2 to 3. When none is left the tree rests at node 1 and the loop
        // ends.
        while (tree.currentAction!.id == 2)
        {
            seen.Add(tree.GetObjP("v"));
            tree.currentAction.MyStop();
            Step();
        }
        Assert.Equal(taken, string.Join(' ', seen));
        tree.MyStop();
        Assert.Empty(Listening());
    }

    [Fact]
    public void Waiting_events_are_forgotten_on_demand_and_between_two_lives()
    {
        var info = Wait("arrow", "<Event>", "NFT_OnCollde IsEventList=true startClearList=forget");
        // True comes first because it leaves the tree at node 1, where the second turn has to
        // begin.
        foreach (var forget in (bool[])[true, false])
        {
            Do("touch");
            // The first touch opens the way; this one stays in the list.
            Do("touch");
            Step();
            // Has to be set before the tree comes back to node 1, since that is when the list is
            // cleared or kept.
            tree.SetP("forget", forget);
            tree.currentAction!.MyStop();
            Step();
            Assert.Equal(forget ? 1 : 2, tree.currentAction!.id);
        }
        // Leaves one more event in the list. The next tree of info reuses the parts and must not
        // find it there.
        Do("touch");
        tree.MyStop();
        Start(info, Arrow);
        Assert.Equal(1, tree.currentAction!.id);
    }

    [Fact]
    public void What_a_destroyed_unit_has_shot_is_heard_of_for_another_second()
    {
        // Probe says no to open, so the way stays shut and goes on listening, while v is still
        // written when the event comes.
        Wait("foe", "<Event>&open", "NFT_OnCreatorAttackUnit listenUnitName=tower attackHarmValue=v IsEventList=true");
        Tower.MyDestroy(null);
        Step(3);
        // With the three steps this makes 0.62 seconds, still within the second. The 0.6 below
        // bring it to 1.22, and by then the trigger must be gone.
        World.RunFor(.5);
        Do("attack");
        Assert.Equal(7f, tree.GetObjP("v"));
        World.RunFor(.6);
        Assert.Empty(Listening());
    }

    [Fact]
    public void A_hit_can_be_dodged_and_made_critical()
    {
        // The way can't open, but its trigger still answers the event by writing into it, which
        // the test sees in the object it holds.
        Wait("hero", "<FALSE>", "NFT_OnDodge dodgeRate=1");
        var hit = Hit();
        Hero.HarmEvent(hit);
        Assert.True(hit.isDodge);

        Wait("tower", "<FALSE>", "NFT_OnCreatorAtkCritucal cirtRate=2");
        Assert.True(Attack(isCrit: false).isCrit);
    }

    [Fact]
    public void Trees_answer_how_long_a_unit_lies_dead_one_after_the_other()
    {
        // Wait does not stop the trees before it, so all four listen to the hero at once.
        Wait("hero", "<Event>", "NFT_OnStartResurrect waitResurrectTime=2");
        Wait("hero", "<Event>", "NFT_OnStartResurrect waitResurrectTime=5");
        Wait("hero", "<Event>", "NFT_OnStartResurrect");
        Wait("hero", "<Event>", "NFT_OnEndResurrect resurrectHPRate=missing");
        // A delegate with several handlers returns only the last answer, so each is asked by
        // itself with 5. The first replaces it by its 2; the third has no time of its own and
        // hands the 5 on.
        Assert.Equal([2, 5, 5], Hero.OnStartResurrect!.GetInvocationList().Cast<QelFun<NFUnitInfo?, float, float>>().Select(ask => ask(null, 5)));
        // No value is called missing, so the trigger reports an error, and the rate is still 1.
        Assert.Equal(1, Hero.OnEndResurrect!(null, 1));
        Assert.Contains("NFT_OnEndResurrect:from 1 to 2", Assert.Single(Errors));
    }

    [Fact]
    public void Using_a_skill_begins_its_tree_and_lets_the_other_trees_know()
    {
        Wait("hero", "<Event>", "NFT_OnTreeSkillStart listenSkillID=20 eventTreeData=a");
        var other = tree;
        Wait("hero", "<Event>", "NFT_OnUseSkillById");
        // Starts the tree in the field, which is the second one. Its own trigger opens, while the
        // first tree hears of the start and gets the second as its value a.
        Do("ownskill");
        Assert.Same(tree, other.GetObjP("a"));
        Step();
        Assert.Equal((2, 2), (tree.currentAction!.id, other.currentAction!.id));
    }

    /// <summary>
    /// The first row fails when the event writes a unit into a number. The others need no event, as
    /// listenUnit is already wrong when the way begins to listen; the hit is raised all the same.
    /// </summary>
    [Theory]
    [InlineData("NFT_OnHarm harmUnit=number", "hit", "NFT_OnHarm:from 1 to 2")]
    [InlineData("NFT_OnHarm listenUnit=number", null, "NFT_OnHarm:from 1 to 2")]
    [InlineData("NFT_OnHarm listenUnit=nobody", null, "没有这个读写器或属性:nobody")]
    public void A_value_of_the_wrong_kind_is_reported_with_its_definition(string trigger, string? events, string message)
    {
        Wait("hero", "<Event>", trigger);
        var heard = 0;
        // Subscribed after the trigger and so called after it: an error that escaped from the
        // trigger would leave heard at 0.
        Hero.OnHarm += _ => heard++;
        Do(events ?? "hit");
        Assert.Equal(1, heard);
        Assert.Contains(message, Assert.Single(Errors));
    }

    [Fact]
    public void A_tree_that_waits_and_asks_all_the_time_allocates_nothing()
    {
        // The last way joins all ten conditions and has an interval as long as one step, so they
        // are asked all the time; the two ways before it only listen.
        var info = Define("""
            1 Stay
            ? equal NFCD_Equal val1=side val2=other
            ? count NFCD_Equal val1=<COUNT> val2=list
            ? number NFCD_Float floatVal1=time+2 opera=1 floatVal2=1
            ? tag NFCD_HasTag targetUnit=self targetTag=none
            ? state NFCD_UnitStateType statesList=107,200,202 data=x
            ? kind NFCD_UnitType unitName=self unitTypes=3,4 containsTags=x,y
            ? stand NFCD_UnitStandType targetUnit=self standType=2
            ? gone NFCD_UnitIsDestory targetUnit=self
            ? side NFCD_UnitTeam fromData=side teamType=2
            ? seen NFCD_PointInsideOfScreen point=enemy useSoildRect=true
            = self NFCL_GetSelfUnit
            = enemy NFCL_GetEnemyPos checkType=1
            = time NFCL_GetPastTime
            = side NFCL_ClientTeamType
            = other NFCL_CustomTeamType teamType=2
            = list NFCL_CustomIntList
            -1>1
            1>-2 <Event> NFT_OnHarm
            1>-2 <Event> NFT_OnAttack IsEventList=true
            1>-2 equal|count|number|tag|state|kind|stand|gone|side|seen @0.04
            """);
        // Its motion would be sent to the other client.
        Hero.trans!.SetType(NFTransformType.Simpler);
        Start(info, Hero);
        // Lets whatever is created on first use settle before garbage is counted.
        Step(100);
        Assert.Equal(0, GarbageOf(() => Step(1000)));
        Assert.Equal(1, tree.currentAction!.id);
        // A condition that failed would be reported here, so the zero above was not reached by
        // failing.
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("1>-2 NFT_OnCollde", "行为树(test)", "NFT_OnCollde needs a NFColliderUnit, YP_1 is a NFUnit")]
    [InlineData("1>-2 NFT_OnStorage skillID=first", "className:NFT_OnStorage", "NFT_OnStorage的参数skillID: ")]
    [InlineData("? low NFCD_Float opera=less", "行为树(test)low", "NFCD_Float的参数opera: ")]
    public void A_tree_is_not_built_with_what_does_not_fit(string line, params string[] messages)
    {
        // The two lines in front make a sound start, so the error must come from the added one. No
        // way uses the condition low, and it is refused all the same.
        var error = Assert.Throws<QelException>(() => Build("1 Stay\n-1>1\n" + line)).Message;
        Assert.All(messages, message => Assert.Contains(message, error));
    }

    /// <summary>Starts a tree whose way from 1 to 2 waits. Its values of one letter are made by the events.</summary>
    NFTreeInfo Wait(string unit, string expression, string trigger)
    {
        // The names that rows use must exist as values: speed+1, for instance, gives 4. Others are
        // there for triggers to write to, and number also serves as a value of the wrong kind.
        // Start fills those named after units.
        var info = Define($"""
            1 Stay
            2 Stay
            ? open Probe
            = known NFCL_CustomObj
            = known2 NFCL_CustomUnit
            = number NFCL_CustomFloat
            = flag NFCL_CustomBool
            = forget NFCL_CustomBool
            = place NFCL_CustomVector3
            = speed NFCL_CustomInt val=3
            = hero NFCL_CustomUnit
            = tower NFCL_CustomUnit
            = arrow NFCL_CustomUnit
            = foe NFCL_CustomUnit
            = foestower NFCL_CustomUnit
            = othertree NFCL_CustomActionTree
            -1>1
            1>2 {expression} {trigger}
            2>1
            """);
        Start(info, Named(unit));
        return info;
    }

    /// <summary>
    /// Builds and starts a tree for the unit. The values are set before MyStart, so that a trigger
    /// that names a unit finds it when it begins to listen.
    /// </summary>
    void Start(NFTreeInfo info, NFUnit unit)
    {
        tree = Build(info, unit);
        // Values and units are matched by name. Trees written without Wait may lack these names,
        // hence the check before SetP.
        foreach (var member in (NFUnit[])[Hero, Tower, Arrow, Foe, FoesTower])
            if (tree.HasCollecter(member.Name)) tree.SetP(member.Name, member.GetInfo());
        // Other takes a step when it is first built. Here that happens before MyStart, so the step
        // does not move the tree under test.
        if (tree.HasCollecter("othertree")) tree.SetP("othertree", Other);
        tree.MyStart();
        Step();
    }

    /// <summary>
    /// Built on first use and then kept, so that Do, Listening and the value othertree all mean the
    /// same tree.
    /// </summary>
    NFActionTree Other => field ??= OtherTree();

    /// <summary>
    /// Belongs to the hero and is called other, as the rows expect. It begins again after its exit,
    /// so it can end one turn after another.
    /// </summary>
    NFActionTree OtherTree()
    {
        var info = Define("1 Stay\n-1>1\n1>-2");
        info.name = "other";
        var other = Build(info, Hero);
        other.MyStart();
        Step();
        return other;
    }

    /// <summary>
    /// A new event for each call, since triggers write into it. The two values differ so that a
    /// mix-up would show.
    /// </summary>
    NFHarmEvent Hit() => new() { from = FoesTower.GetInfo(), target = Hero.GetInfo(), value = 5, valueBase = 4, tags = NFTag.Create("fire,far") };

    /// <summary>
    /// The arrow hits the foe for 7. The event is returned because a trigger may have changed
    /// isCrit in the meantime.
    /// </summary>
    NFAttackEvent Attack(bool isCrit)
    {
        var attack = NFAttackEvent.Create(7, Arrow.GetInfo(), Foe.GetInfo(), isCrit, null);
        Arrow.GetInfo()!.AttackTarget(attack);
        return attack;
    }

    /// <summary>
    /// Raises what the word names, with the same units whoever listens, so that rows can tell who
    /// hears it and who does not. It may be called while no trigger waits; the events invoked here
    /// directly are guarded against having no handler.
    /// </summary>
    void Do(string events)
    {
        var place = new Vector3(7, 2, 0);
        // The tower comes first, so a single collision gives foestower and a list gives
        // foestower+foe.
        var others = (NFCollider[])[FoesTower.nfCollider, Foe.nfCollider];
        switch (events)
        {
            // Raises the single and the list form, so that one word serves both kinds of trigger;
            // the next two words do the same.
            case "touch": Arrow.CollideTrigger(others[0]); Arrow.CollideTriggers(others); break;
            case "enter": Arrow.ColliderTriggerEnter(others[0]); Arrow.ColliderTriggerEnters(others); break;
            case "exit": Arrow.ColliderTriggerLeave(others[0]); Arrow.ColliderTriggerLeaves(others); break;
            case "tower makes": NFCreateUnitEvent.Create(Tower, Other, Arrow); break;
            // The arrow is both maker and made. Its line of makers leads on to the tower, which is
            // why baseUnitsData gives arrow+tower.
            case "arrow makes": NFCreateUnitEvent.Create(Arrow, Other, Arrow); break;
            case "start": Fight.RaiseCreateUnit(Tower.GetInfo()!); break;
            case "click" or "autoclick":
                // The click goes out at the hero and at the player, so that one word serves
                // triggers with and without useCreatorClick.
                Hero.ClickScreen(place, events == "autoclick");
                Player.OnClickScreen?.Invoke(NFClickScreenEvent.Create(Hero, place.XY(), events == "autoclick"));
                break;
            case "key" or "shiftkey":
                if (events == "shiftkey") Keys.Report(Key.LeftShift, true);
                // Down and up get a frame each, so the next Do is a new press. Shift is not
                // released and stays down for the rest of the test.
                foreach (var down in (bool[])[true, false])
                {
                    Keys.Report(Key.A, down);
                    World.RunFrame(0);
                }
                break;
            case "move": Hero.Move(-1); break;
            case "stop": Hero.Move(0); break;
            case "jump": Hero.Jump(); break;
            case "land" or "leave":
                var state = NFStandLandStateEvent.Create(Foe.GetInfo(),
                    events == "land" ? NFStandLandStateEvent.StateType.站立地面 : NFStandLandStateEvent.StateType.离开地面);
                // Both teams are told of the foe's state and checkTeamType decides: with 0 the foe
                // hears of its landing and the hero does not, with 1 the hero does.
                foreach (var team in (NFTeam[])[Fight.teamR, Fight.teamL]) team.OnStandLandState?.Invoke(state);
                break;
            case "attack" or "crit": Attack(events == "crit"); break;
            case "hit": Hero.HarmEvent(Hit()); break;
            case "dodge":
                var dodged = Hit();
                // Dodged before the trigger sees it, so even a rate of 1 has nothing left to do.
                dodged.isDodge = true;
                Hero.HarmEvent(dodged);
                break;
            case "push" or "softpush": Hero.trans!.AddImpulse(1, 2, events == "push"); break;
            case "skill" or "ownskill":
                var skill = Hero.skillInfos[0];
                // NFT_OnUseSkillById opens for a skill that starts the trigger's own tree and not
                // for one that starts Other.
                skill.tree = events == "skill" ? Other : tree;
                (Hero.energy, Hero.publicCooling, skill.nowCdTime) = (9, 0, -1);
                // Energy was just set above the cost of 5 and the cooling cleared, so that a
                // second use in the same test is not held back by the first.
                Hero.Attack(skill, place.XY(), autoSkill: true, storage: 1.5f);
                break;
            // The row with listenSkillID=19.5+1 comes to 20.5 and still matches this 20.
            case "begin": Hero.RaiseTreeSkillStart(new() { skillId = 20, skillAddIndex = 2 }, Other); break;
            case "turn":
                // Completing its node sends the other tree through its exit in the next step,
                // which ends the turn.
                Other.currentAction!.MyStop();
                Step();
                break;
            case "notice": Hero.NoticeToTreeEvent("ShotOver", 9); break;
            case "aim": Hero.SetTarget(20, place); break;
            case "aim1": Hero.SetTarget(1, place); break;
            // The flag is true for use, and such an event opens only a trigger with
            // checkAttackUnSet=true.
            case "unaim" or "use": Player.OnUnSetTarget?.Invoke(events == "use"); break;
            case "charge" or "full":
                // Begin opens a trigger without storageStateType, and Max one with
                // storageStateType=3.
                var storage = events == "charge" ? NFStorageStateEvent.StorageStateType.Begin : NFStorageStateEvent.StorageStateType.Max;
                NFStorage.current!.OnStorage?.Invoke(NFStorageStateEvent.Create(Hero.GetInfo(), storage, 4, 0, 20));
                break;
            case "fall": Hero.OnStartResurrect?.Invoke(Hero.GetInfo(), 0); break;
            case "rise": Hero.OnEndResurrect?.Invoke(Hero.GetInfo(), 1); break;
            case "die": FoesTower.MyDestroy(NFDestroyEvent.Create(NFTag.Create("far"), Arrow.GetInfo(), FoesTower.GetInfo())); break;
            // A misspelt word has to fail: where a row expects that nothing happens, a silent one
            // would pass.
            default: throw new ArgumentException(events);
        }
    }

    /// <summary>The triggers that events still know.</summary>
    IEnumerable<string> Listening()
    {
        // A trigger on a source missing from this list would go unnoticed, so a new kind of event
        // source has to be added here. OfType drops the nulls, such as a unit without trans.
        object[] sources = [.. new NFUnit[] { Hero, Tower, Arrow, Foe, FoesTower }
            .SelectMany(unit => (object?[])[unit, unit.GetInfo(), unit.trans]).OfType<object>(),
            Fight, Fight.teamL, Fight.teamR, Player, NFStorage.current!, Other, tree];
        // The handlers of an event are kept in a delegate field, so the fields tell who listens. A
        // handler without a target, such as a static one, is passed over.
        return from source in sources
               from field in FieldsOf(source.GetType())
               from handler in (field.GetValue(source) as Delegate)?.GetInvocationList() ?? []
               where handler.Target is NFTEventTransition || handler.Target?.GetType().Name.Contains("Trigger") == true
               select $"{source}.{field.Name}";

        // Climbs type by type, because GetFields leaves out the private fields of base classes. It
        // ends above object, whose base type is null.
        static IEnumerable<FieldInfo> FieldsOf(Type? type) => type is null ? [] :
            type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
            .Where(field => field.FieldType.IsAssignableTo(typeof(Delegate))).Concat(FieldsOf(type.BaseType));
    }
}
