/*
 * Sends values from one client to the other and checks what is read. `Send` serializes a value,
 * passes it through `DataSamples.ThroughFormat` and reads it back as a requested type. Plain
 * values are compared by content, while units and their skills, trees and motion must come back as
 * the very objects that already exist. The constructor sets up a hero known by client 1 and id 7,
 * the pair that stands for it in serialized data.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game.Tests;

/// <summary>What one client's fight holds, as the other client reads it.</summary>
public class SerializedTests : BattleTest
{
    readonly NFRole hero;

    public SerializedTests()
    {
        hero = new SceneObject("hero").Add<NFRole>();
        hero.Object.Add<NFTransform>();
        hero.Init([]);
        hero.MyStart(1, 7, null, null, [], new(), new(), new());
        // Emptied so that the skills a test adds are the only ones, at positions it knows.
        hero.skillInfos.Clear();
    }

    /// <summary>
    /// Each row holds what is sent, the type the reader asks for, and the result. The requested
    /// type decides the outcome: `TeamType.Right` arrives as itself or as 1. The text `~NULL~`
    /// becomes null, and the second number of an `IntRange` keeps 16 bits, so 70000 arrives as
    /// 70000 - 65536 = 4464.
    /// </summary>
    public static TheoryData<object?, Type, object?> Values => new()
    {
        { (byte)5, typeof(int), 5 },
        { 5, typeof(float), 5f },
        { "~NULL~", typeof(string), null },
        { new Vector2(1, 2.5f), typeof(Vector2), new Vector2(1, 2.5f) },
        { new IntRange(3, 70000), typeof(IntRange), new IntRange(3, 4464) },
        { TeamType.Right, typeof(TeamType), TeamType.Right },
        { TeamType.Right, typeof(int), 1 },
        { new List<Vector3> { new(1, 2, 3) }, typeof(List<Vector3>), new List<Vector3> { new(1, 2, 3) } },
        { new List<float>(), typeof(List<float>), new List<float>() },
        { new[] { TeamType.Middle }, typeof(TeamType[]), new[] { TeamType.Middle } },
        { new Dictionary<string, float> { ["b"] = 1, ["a"] = 2 }, typeof(Dictionary<string, float>), new Dictionary<string, float> { ["b"] = 1, ["a"] = 2 } },
        {
            new Hashtable { ["place"] = new Vector3(1, 2, 3), [(byte)4] = new List<int> { 1 }, ["none"] = null, ["texts"] = new[] { "x" },
                ["deep"] = new Hashtable { ["side"] = TeamType.Right } },
            typeof(Hashtable),
            new Hashtable { ["place"] = new Vector3(1, 2, 3), [(byte)4] = new List<int> { 1 }, ["none"] = null, ["texts"] = new[] { "x" },
                ["deep"] = new Hashtable { ["side"] = TeamType.Right } }
        },
    };

    [Theory, MemberData(nameof(Values))]
    public void Values_arrive_as_what_the_reader_expects(object? sent, Type type, object? expected) => Assert.Equal(expected, Send(sent, type));

    [Fact]
    public void Units_and_what_belongs_to_them_are_found_again()
    {
        // Both skills have id 3 and differ in `skillAddIndex`, so an id alone would not find the
        // second. The two trees differ only as separate entries in the hero's list.
        hero.skillInfos.AddRange([new() { id = 3, unit = hero }, new() { id = 3, skillAddIndex = 1, unit = hero }]);
        hero.actionTrees.AddRange([NFActionTree.Create(hero, Define(""), null), NFActionTree.Create(hero, Define(""), null)]);
        foreach (var (value, type) in new (object, Type)[]
        {
            (hero, typeof(NFUnit)), (hero.GetInfo()!, typeof(NFUnitInfo)), (hero.trans!, typeof(NFTransform)),
            (hero.skillInfos[1], typeof(NFSkillInfo)), (hero.actionTrees[1], typeof(NFActionTree)),
        }) Assert.Same(value, Send(value, type));
        // Inside a `Hashtable` the reader is given no type for the entry, so the data itself must
        // tell that it is a tree.
        Assert.Same(hero.actionTrees[1], Send<Hashtable>(new Hashtable { ["tree"] = hero.actionTrees[1] })["tree"]);
        Assert.Equal(["a", "b"], Send<NFTag>(new NFTag(["a", "b", "a"])).Values);
    }

    [Fact]
    public void A_unit_that_is_gone_is_null_and_one_that_never_was_is_an_error()
    {
        // Taken before the unit is destroyed, so that there is still a motion to send afterwards.
        var motion = hero.trans;
        hero.Object.DestroyNow();
        Assert.Null(Send(hero, typeof(NFUnit)));
        Assert.Null(Send(new NFSkillInfo { unit = hero }, typeof(NFSkillInfo)));
        // A gone unit and its skill read as null, but its motion is an error. Id 99 likewise
        // depends on the type asked for: null as `NFUnitInfo`, an error as `NFUnit`.
        Assert.Throws<UnknownUnitException>(() => Send(motion, typeof(NFTransform)));
        Assert.Null(Send(new NFUnitInfo { id = 99 }, typeof(NFUnitInfo)));
        Assert.Throws<UnknownUnitException>(() => Send(new NFUnitInfo { id = 99 }, typeof(NFUnit)));
    }

    /// <summary>
    /// Each row pairs a value with a type it cannot become. Among them, 300 exceeds a byte, one
    /// float is too few for a `Vector2`, and three numbers do not divide into keys and values.
    /// </summary>
    public static TheoryData<object?, Type> Misfits => new()
    {
        { "high", typeof(float) },
        { 300, typeof(byte) },
        { 1, typeof(Vector2) },
        { new List<float> { 1 }, typeof(Vector2) },
        { new List<string> { "x" }, typeof(List<int>) },
        { new List<int> { 1, 2, 3 }, typeof(Dictionary<int, int>) },
        { new List<int>(), typeof(NFAddBuffEvent) },
        { new string?[7], typeof(MyBezierLineStruct.BezierPoint) },
        { 1, typeof(Hashtable) },
        { new List<int>(), typeof(SceneObject) },
        { new List<int> { 1 }, typeof(KeyValuePair<int, int>) },
    };

    /// <summary>
    /// Accepts any exception type, since the rows need only fail and not in the same way.
    /// </summary>
    [Theory, MemberData(nameof(Misfits))]
    public void A_value_of_the_wrong_kind_is_an_error(object? sent, Type type) => Assert.ThrowsAny<Exception>(() => Send(sent, type));

    [Fact]
    public void A_value_that_can_not_travel_is_refused_by_the_sender()
    {
        Assert.Contains("不支持的序列化类型: SceneObject", Assert.Throws<QelException>(() => NFSerialized.Serialize(Unit.Object)).Message);
        // The inner list is empty and sits inside a table, and it is still refused, so the check
        // goes by type and reaches nested values.
        Assert.Throws<QelException>(() => NFSerialized.Serialize(new Hashtable { ["x"] = new List<List<int>>() }));
    }

    [Fact]
    public void Records_travel_as_their_fields_in_a_fixed_order()
    {
        var tree = NFActionTree.Create(hero, Define(""), null);
        // The tree must be in the hero's list before it is sent, because its place there, 0, is
        // the last number of its reference.
        hero.actionTrees.Add(tree);
        var start = NFSkillStartEvent.Create(hero, "0012", 2, tree);
        // A record is written as values without field names, so reader and writer depend on this
        // order. It is not the argument order of `Create`: the text comes before the unit.
        Assert.Equal(["0012", new object[] { (byte)1, 7 }, 2, new object[] { (byte)1, 7, 0 }], (object?[])NFSerialized.Serialize(start));
        Assert.Equivalent(start, Send<NFSkillStartEvent>(start), strict: true);

        var use = new NFUseSkillEvent { skillId = 3, from = hero, targetPos = new(4, 5),
            data = new() { ["aim"] = NFSetTargetEvent.Create(3, hero, new(6, 7)) } };
        var read = Send<NFUseSkillEvent>(use);
        Assert.Equal((3, hero, new Vector2(4, 5)), (read.skillId, read.from, read.targetPos));
        // `IsType` demands the exact class, so an event nested in the data table must come back as
        // the event and not as a bare array.
        Assert.Equal(new Vector2(6, 7), Assert.IsType<NFSetTargetEvent>(read.data!["aim"]).targetPos);
        // Buff info with the unknown id 99 leaves the field null and does not make the whole event
        // fail.
        Assert.Null(Send<NFAddBuffEvent>(NFAddBuffEvent.Create(new() { id = 99 }, hero.GetInfo())).buffInfo);
    }

    [Fact]
    public void A_skill_an_attack_and_its_hit_reach_the_other_client_whole()
    {
        hero.skillInfos.Add(new() { id = 3, unit = hero });
        var cast = NFCastSkillEvent.Create(hero, hero.skillInfos[0], new(1, 2, 0), loop: true);
        // The skill is written as its id 3 alone, yet the next line expects the hero's own skill
        // object back.
        Assert.Equal([new object[] { (byte)1, 7 }, 3, new object[] { 1f, 2f, 0f }, true], (object?[])NFSerialized.Serialize(cast));
        Assert.Same(hero.skillInfos[0], Send<NFCastSkillEvent>(cast).nfSkillInfo);

        var hit = new NFHarmEvent { value = 5, from = hero.GetInfo(), target = Unit.GetInfo(), isDodge = true, additionHarms = [1, 2] };
        hit.tags.Add("arrow");
        var attack = Send<NFAttackEvent>(NFAttackEvent.Create(5, hit.from, hit.target, true, hit));
        Assert.Equal((5, hit.from, true, 0, 1.5f), (attack.harm, attack.from, attack.isCrit, attack.addTag.Count, attack.critHamrAddRate));
        // The hit that arrives is a new object, so both are serialized again and compared field by
        // field, tags and additional harms included.
        Assert.Equal(NFSerialized.Serialize(hit), NFSerialized.Serialize(attack.harmE));
    }

    static T Send<T>(T value) => (T)Send(value, typeof(T))!;

    /// <summary>
    /// `type` stands for what the receiving side expects, which may differ from the type of
    /// `value`. That is how conversions and misfits are tested.
    /// </summary>
    static object? Send(object? value, Type type) =>
        NFSerialized.UnSerialize(DataSamples.ThroughFormat(NFSerialized.Serialize(value), StringType.UInt16L), type);
}
