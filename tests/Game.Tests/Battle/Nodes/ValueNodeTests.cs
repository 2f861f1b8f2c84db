/*
 * Checks the nodes that calculate, convert, draw random values and work on lists, dictionaries and
 * seeds. Play builds a new body and a blackboard with named sample values, runs one node and
 * returns its tree, from which the tests read the key "out" or the changed container. Loops and
 * notices need several connected nodes, so those tests write a whole tree: numbered nodes, "="
 * lines for collecters, and "a>b" lines for transitions, with -1 as the entry. Failures are
 * expected in the error log, not as exceptions.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game.Tests;

/// <summary>The nodes that compute, convert, draw and keep values.</summary>
public sealed class ValueNodeTests : MotionTest
{
    /// <summary>
    /// Conversion targets are given by full type name, and this start is shared by the cases that
    /// ask for a list.
    /// </summary>
    const string ListOf = "System.Collections.Generic.List";

    /// <summary>
    /// Fractions are cut towards zero: 0-7.9 gives -7, a count of 2.9 gives 2, and the ranges 1.1
    /// to 1.9 and -0.9 to 0.9 shrink to 1 and 0, which makes that random position a sure (5, 4).
    /// When the limits cross, the lower one wins: 3 between 4 and 2 gives 4. Angles carry an extra
    /// 360, so a quarter turn left is 450 and one right is 270; with useVector3 the sign is lost,
    /// and angleResult2 is the bare 90.
    /// </summary>
    [Theory]
    [InlineData("NFA_SetBool value=true setTarget=out", "True")]
    [InlineData("NFA_IntCalculation calculation=0-7.9 setKey=out", "-7")]
    [InlineData("NFA_FloatCalculation calculation=half*three setKey=out", "7.5")]
    [InlineData("NFA_ClampValue fromData=5 minData=0 maxData=3 toData=out", "3")]
    [InlineData("NFA_ClampValue fromData=3 minData=4 maxData=2 toData=out", "4")]
    [InlineData("NFA_MathTool value1=1 value2=2 result=out", "60")]
    [InlineData("NFA_MathTool method=1 value1=-4 result=out", "4")]
    [InlineData("NFA_MathTool method=2 value1=9 value2=0.5 result=out", "3")]
    [InlineData("NFA_MathTool method=3 inMinValue=2 inMaxValue=2.002 result=out", "2")]
    [InlineData("NFA_MathTool method=4 value1=-7 value2=3 result=out", "-1")]
    [InlineData("NFA_GetScalar fromVec=right toVec=far scalar=out", "0.6,0.8")]
    [InlineData("NFA_GetScalar fromVec=far toVec=far scalar=out", "0")]
    [InlineData("NFA_GetVector3Angle startVector=right endVector=up angleResult=out", "450")]
    [InlineData("NFA_GetVector3Angle startVector=up endVector=right angleResult=out", "270")]
    [InlineData("NFA_GetVector3Angle startVector=up endVector=right angleResult=out useVector3=true", "450")]
    [InlineData("NFA_GetVector3Angle startVector=up endVector=right angleResult2=out", "90")]
    [InlineData("NFA_GetPosVertical startVertor=right angle=quarter verticalPos=out", "0,1")]
    [InlineData("NFA_ChangeType inValue=half outValue=out outType=int", "2")]
    [InlineData("NFA_ChangeType inValue=far outValue=out outType=Vector2", "4,4")]
    [InlineData($"NFA_ChangeType inValue=list outValue=out outType={ListOf}<bool>", "True True True")]
    [InlineData($"NFA_ChangeType inValue=units outValue=out outType={ListOf}<Vector3>", "3,1")]
    [InlineData("NFA_GetValueFromlist randomListKey=list index=one setValue=out", "7")]
    [InlineData("NFA_GetValueFromFloatList randomListKey=list index=one setValue=out", "7")]
    [InlineData("NFA_GetCountFromList randomListKey=list SetValue=out", "3")]
    [InlineData("NFA_CreatFixedList initiallValue=one intervalValue=three count=three collectName=out", "1 4 7")]
    [InlineData("NFA_CreatOffsetList offsetValue=half count=three collectName=out", "0 2.5 -2.5")]
    [InlineData("NFA_CreatOffsetList offsetValue=half count=four collectName=out", "-1.25 1.25 -3.75 3.75")]
    [InlineData("NFA_CreatRandomNum randomRangeName=far randomCount=2.9 collectName=out", "4 4")]
    [InlineData("NFA_CreatRandomList randomRangeX=half randomRangeY=2.5 randomCount=1 collectName=out", "2.5")]
    [InlineData("NFA_CreatRandomList randomCount=-1 collectName=out", "")]
    [InlineData("NFA_CreatRandomPos startPos=far randomX=1.1,1.9 randomY=-0.9,0.9 endpos=out", "5,4")]
    [InlineData("NFA_CreatRandomPosList startPos=far randomCount=3 alternantList=turns endposList=out", "5,4 4,5 5,4")]
    [InlineData("NFA_GetUnitId uintIdCount=3 collectName=out", "2 3 4")]
    [InlineData("NFA_OperationRangeInt operationTypep=1 inLength=3 outRangeInt=out", "IntRange { Start = 2, Length = 3 }")]
    [InlineData("NFA_OperationRangeInt operationTypep=2 inRangeInt=range outEnd=out", "14")]
    [InlineData("NFA_OperationRangeInt operationTypep=3 inRangeInt=range outIntList=out", "11 12 13")]
    [InlineData("NFA_OperationDic dicName=map operationType=1 inKey=three outValue=out", "a")]
    [InlineData("NFA_OperationDic dicName=map operationType=1 inKey=four outValue=out", "untouched")]
    [InlineData("NFA_OperationDic dicName=map operationType=3 inKey=four outContains=out", "False")]
    [InlineData("NFA_OperationDic dicName=map operationType=4 outKeys=out", "3 1 2")]
    [InlineData("NFA_OperationDic dicName=map operationType=20 orderByType=true outValues=out", "c b a")]
    [InlineData("NFA_OperationDic dicName=map operationType=20 orderByDepend=true outKeys=out", "1 2 3")]
    public void A_node_writes_its_result(string node, string expected)
    {
        // Offsets lie evenly around zero: three at a distance of 2.5 are 0, 2.5 and -2.5, four are
        // 1.25 and 3.75 to both sides. The range from 11 with length 3 ends at 14, which is itself
        // left out. Keys come as they were added, 3 1 2, until an order is asked for.
        Assert.Equal(expected, Text(Play(node).blackboard["out"]));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Each case starts from 2 7 5. An index loses its fraction, so 1.9 inserts at 1 and -0.5
    /// replaces at 0. Operation 9 adds what is missing and 10 removes what the other list holds;
    /// both must also cope with the list being given to itself. For 101 the indices 0 and 2 mean
    /// places before the removal: taken one after the other, 2 would lie outside the shortened
    /// list.
    /// </summary>
    [Theory]
    [InlineData("0 inElementValue=seven", "2 7 5 7")]
    [InlineData("0 inElementValue=seven checkRepeat=true", "2 7 5")]
    [InlineData("1 inElementValue=half inElementIndex=1.9", "2 2.5 7 5")]
    [InlineData("2 inElementValue=half inElementIndex=-0.5", "2.5 7 5")]
    [InlineData("3 inElementIndex=2 outElementValue=out", "2 7 5", "5")]
    [InlineData("4 inElementValue=seven", "2 5")]
    [InlineData("5 inElementIndex=0", "7 5")]
    [InlineData("6 inElementValue=half outElementIndex=out", "2 7 5", "-1")]
    [InlineData("7 outCount=out", "2 7 5", "3")]
    [InlineData("8", "")]
    [InlineData("9 inElementValue=other", "2 7 5 9")]
    [InlineData("9 inElementValue=list", "2 7 5")]
    [InlineData("10 inElementValue=other", "2 5")]
    [InlineData("10 inElementValue=list", "")]
    [InlineData("100", "")]
    [InlineData("101 inElementValue=indices", "7")]
    [InlineData("102 maxValue=out", "2 7 5", "7")]
    [InlineData("103 minValue=out", "2 7 5", "2")]
    [InlineData("105 inMultiplier=0.5 outList=out", "2 7 5", "1 3.5 2.5")]
    public void A_list_is_changed_in_place_or_read(string operation, string list, string result = "untouched")
    {
        var values = Play($"NFA_OperationList listName=list operationType={operation}").blackboard;
        // Both are compared, so an operation that reads must leave the list alone and one that
        // changes it must leave the result key alone.
        Assert.Equal((list, result), (Text(values["list"]), Text(values["out"])));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Index 3 is one past the end of the three elements. A list of units is refused as a
    /// conversion target even when the value already is one.
    /// </summary>
    [Theory]
    [InlineData("NFA_ChangeType inValue=word outValue=out outType=int", "转换类型出错")]
    [InlineData($"NFA_ChangeType inValue=units outValue=out outType={ListOf}<NFUnitInfo>", "转换类型出错")]
    [InlineData("NFA_OperationList listName=list operationType=3 inElementIndex=3 outElementValue=out", "NFA_OperationList")]
    [InlineData("NFA_GetCountFromList randomListKey=word SetValue=out", "word holds no IList")]
    [InlineData("NFA_OperationData nfUnit=me data=missing collectorValue=out", "has no number missing")]
    public void A_failure_is_logged_and_writes_nothing(string node, string error)
    {
        Assert.Equal("untouched", Play(node).blackboard["out"]);
        Assert.Contains(error, Assert.Single(Errors));
    }

    [Theory]
    [InlineData("list", true)]
    [InlineData("map", true)]
    [InlineData("list", false)]
    public void A_container_is_copied_unless_it_is_to_be_shared(string name, bool copied)
    {
        var values = Play($"NFA_CopyData fromData={name} toData=out deepClone={copied}").blackboard;
        Assert.Equal((IEnumerable)values[name]!, (IEnumerable)values["out"]!);
        // Both values are typed as object, so this compares references, while the line above
        // compares contents.
        Assert.Equal(copied, values[name] != values["out"]);
    }

    [Fact]
    public void Draws_repeat_with_their_seed_and_follow_one_another_without_it()
    {
        const string Draw = "randomRange=0,100 randomCount=3 collectName=out";
        // The key may be a name on the board or a plain number: "three" and 3 draw the same values
        // in two different nodes.
        Assert.Equal(Twice($"NFA_RandomValue randomKey=three {Draw}"), Twice($"NFA_CreatRandomNum randomKey=3 {Draw}"));
        // Zero counts as a seed too, so both draws are alike.
        Assert.Single(Twice($"NFA_CreatRandomList randomkeyStr=zero {Draw}").Distinct());
        // Without a key the second draw differs from the first. The last node shows that a shared
        // seed moves on as well, even with a randomKey beside it.
        foreach (var node in (string[])["NFA_RandomValue", "NFA_CreatRandomNum", "NFA_CreatRandomList randomKey=3 randomSeedStr=seed"])
            Assert.Equal(2, Twice($"{node} {Draw}").Distinct().Count());

        string[] Twice(string node)
        {
            var tree = Play(node);
            var first = Text(tree.blackboard["out"]);
            // Enters the node a second time within the same tree, so whatever a seed or node
            // remembers from the first draw still applies.
            tree.actions[1].Arrive(null);
            return [first, Text(tree.blackboard["out"])];
        }
    }

    [Fact]
    public void A_shared_seed_is_read_by_the_numbers_of_its_draws()
    {
        var made = (RandomSeed)Play("NFA_OperationRandomSeed operationTypep=1 inMin=0.5 inMax=2.7 outRandomSeed=out").blackboard["out"]!;
        // The limits lose their fraction and are then kept in thousandths: 0.5 becomes 0, and 2.7
        // becomes 2 and so 2000.
        Assert.Equal((0, 2000), (made.min, made.max));
        // Has the same arguments as the "seed" that Play puts on the board, so equal indices must
        // give equal numbers.
        var twin = new RandomSeed(5, 0, 9000);
        Assert.Equal(twin.GetRandomIByIndex(0), Drawn("2 outInt=out"));
        Assert.Equal(twin.GetRandomFByIndex(4), Drawn("3 inIndex=4 outFloat=out"));
        // inLength is the index to stop before, not a count: from 2 to 4 gives the draws 2 and 3.
        Assert.Equal([twin.GetRandomIByIndex(2), twin.GetRandomIByIndex(3)], (List<int>)Drawn("4 inIndex=2 inLength=4 outIntList=out")!);

        object? Drawn(string how) => Play($"NFA_OperationRandomSeed inRandomSeed=seed operationTypep={how}").blackboard["out"];
    }

    [Fact]
    public void Scattered_positions_keep_to_their_area_and_their_spacing()
    {
        var row = (List<Vector3>)Play("NFA_CreatRandomPosList randomX=0,6 randomCount=50 minPosDis=1.9 endposList=out").blackboard["out"]!;
        // The spacing holds between neighbours in the list. On a stretch of 6 no more than four
        // points could all keep 1.9 from one another, so 50 cannot.
        Assert.All(row.Zip(row.Skip(1)), pair => Assert.InRange(Vector3.Distance(pair.First, pair.Second), 1.9f, 6));
        var disc = (List<Vector3>)Play("NFA_GetRandomCirclePosList startPos=far randomCircle=2 count=four results=out").blackboard["out"]!;
        Assert.Equal(4, disc.Distinct().Count(point => Vector3.Distance(point, V(4, 4)) <= 2));
    }

    /// <summary>
    /// Test 2 stops before the bound (0 1 2 for 3), test 4 includes it (0 1 for 1), and test 0
    /// already fails at the first index, so the part does not run.
    /// </summary>
    [Theory]
    [InlineData(2, 3, 0, "0 1 2")]
    [InlineData(4, 1, 0, "0 1")]
    [InlineData(0, 3, 0, "")]
    [InlineData(2, 3, .5f, "0 1 2")]
    public void A_loop_runs_its_part_while_the_index_passes_the_test(int test, int bound, float wait, string indices)
    {
        // Nodes 10 to 12 are the repeated part and have no transition from outside; node 1 runs
        // them by their first and last id and then goes on to 2.
        var tree = Run($"""
            1 NFA_For 子树的起始ID=10 子树的结束ID=12 下标=i 终止下标=n 判断条件={test} 迭代数=1 waitTime={wait:0.0}
            2 Stay
            10 NFA_Empty
            11 NFA_OperationList listName=seen inElementValue=i
            12 NFA_Empty
            = i NFCL_CustomInt
            = n NFCL_CustomInt val={bound}
            = seen NFCL_CustomIntList
            -1>1
            1>2
            10>11
            11>12
            """);
        // Three rounds have two waits between them and none after the last, so 0.5 s adds up to 1
        // s, with 0.2 s allowed for the steps of the nodes.
        Assert.InRange(StepsToEnd(tree) * QelFixedUpdateManager.deltaTime, 2 * wait, 2 * wait + .2f);
        Assert.Equal(indices, Text(tree.GetObjP("seen")));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Notices_tags_and_debug_lines_take_their_values_from_collecters()
    {
        List<string> heard = [];
        Unit.OnNoticeEvent += (name, _) => heard.Add(name);
        Unit.OnNoticeToTreeEvent += (key, value) => heard.Add($"{key}:{value}");
        Log.Written += Hear;
        // A name that matches a collecter is replaced by its value, so "n" is heard as 12 and
        // "mark" sets the tag "wet", whereas "plain" has none and is used as written.
        Run("""
            1 NFA_NoticeEvent eventName=n
            2 NFA_NoticeEvent eventName=plain
            3 NFA_NoticeToTreeEvent eventName=n data=n
            4 NFA_OperationTag tagName=mark
            5 NFA_Debug debugName=n useDebug=true
            6 Stay
            = n NFCL_CustomInt val=12
            = mark NFCL_CustomString target=wet
            -1>1
            1>2
            2>3
            3>4
            4>5
            5>6
            """);
        // The log does not belong to the unit, so the handler is taken off by hand, before the
        // checks can end the test.
        Log.Written -= Hear;
        Assert.Equal(["12", "plain", "n:12", "n\r\n12(Int32)\r\nYP_1--test--5"], heard);
        Assert.True(Unit.tags!.HasTag("wet"));

        void Hear(string text, string stack, LogKind kind) => heard.Add(text);
    }

    NFActionTree Play(string node)
    {
        // The place (3, 1) is what the conversion of "units" to positions expects.
        var body = Body(at: new(3, 1));
        return RunNode(body, node,
            ("out", "untouched"), ("word", "many"), ("zero", 0), ("one", 1), ("three", 3), ("four", 4), ("half", 2.5f), ("seven", 7f), ("quarter", 90f),
            ("right", V(1)), ("up", V(0, 1)), ("far", V(4, 4)), ("turns", new List<Vector3> { V(1), V(0, 1) }),
            ("list", new List<float> { 2, 7, 5 }), ("other", new List<float> { 7, 9 }), ("indices", new List<int> { 0, 2 }),
            ("units", new List<NFUnitInfo> { body.GetInfo()! }), ("map", new Dictionary<int, string> { [3] = "a", [1] = "c", [2] = "b" }),
            ("range", new IntRange(11, 3)), ("seed", new RandomSeed(5, 0, 9000)));
    }
}
