/*
 * Drives one node, NFA_OperationSkillInfo, through its numbered operations on the skills of the
 * left hero. Operate runs a number in a fresh tree, hands it the skill of the first card as
 * "skill" and returns whatever lands in "out". Changes stay in the hero's slots between calls, so
 * within a test the order of the operations matters.
 */
using Keepfall.Game;

namespace Keepfall.Fights.Tests;

public sealed class SkillNodeTests : NodeTest
{
    /// <summary>The slot of the deck's first card, behind the legend card, the hero's own three, the attack and the ultimate.</summary>
    const int First = 6;

    /// <summary>
    /// Read anew on each use, so after a swap or a replacement it shows what the slot holds now.
    /// </summary>
    static NFSkillInfo Skill => Left.skillInfos[First];

    /// <summary>
    /// The result is null when the operation finds nothing or when the parameters do not send a
    /// result to "out".
    /// </summary>
    static object? Operate(int operation, string parameters = "", params (string, object?)[] values) =>
        Run($"NFA_OperationSkillInfo operationType={operation} checkUnit=me inSkillInfo=skill {parameters}", [("skill", Skill), .. values]).blackboard["out"];

    [Fact]
    public void Skills_are_found_and_read()
    {
        // Id 1 is in no slot and shows the empty answers: null for the skill and -1 for the index,
        // but 1 for the storage. With inSkillID=20032 the energy is 4 and not 3, so a given id
        // goes before the given skill.
        foreach (var (operation, parameters, expected) in ((int, string, object?)[])
        [
            (0, "checkID=20055 outSkillInfo=out", Skill),
            (0, "checkID=1 outSkillInfo=out", null),
            (1, $"checkIndex={First} outSkillInfo=out", Skill),
            (8, "outEnergy=out", 3),
            (8, "inSkillID=20032 outEnergy=out", 4),
            (9, "outSkillCategory=out", 2),
            (11, "outSkillShowCategory=out", 2),
            (12, "outSkillID=out", 20055),
            (15, "inSkillID=30065 outSkillLV=out", 1),
            (16, "outSkillFightCategory=out", new List<int> { 2 }),
            (17, "checkID=1 outSkillStorage=out", 1f),
            (21, "checkID=30065 outIndex=out", First + 1),
            (21, "checkID=1 outIndex=out", -1),
        ])
            Assert.Equal(expected, Operate(operation, parameters));

        var costly = (List<int>)Operate(10, "inSkillCost=3 outSkillIDs=out")!;
        Assert.Equal((true, false), (costly.Contains(20055), costly.Contains(10203)));
        // The hero's own skills and the full set must give the same single match.
        foreach (var all in (bool[])[false, true])
        {
            var found = (List<int>)Operate(19, $"inSkillFightCategory=wanted fromAllSkill={all} outSkillIDs=out", ("wanted", new List<int> { 4 }))!;
            Assert.Equal([10203], found);
        }
    }

    [Fact]
    public void Cooldown_cost_and_states_are_changed()
    {
        Operate(5);
        Operate(18, "inDiffSkillCD=less", ("less", 3));
        // nowCdTime is the moment at which the cooldown ends, not the time left. Taking 3 off
        // moves that moment closer, and operation 6 puts it in the past.
        Assert.Equal(QelFixedUpdateManager.time + Skill.cd - 3, Skill.nowCdTime, .001f);
        Operate(6);
        Assert.True(Skill.nowCdTime < QelFixedUpdateManager.time);

        Operate(7, "inSkillCost=6");
        Operate(13, "inSkillCost=2");
        Operate(20, "checkID=20055 inSkillActive=true");
        Operate(23, "checkID=20055 inCantMarge=true");
        Operate(25, "inSaveData=新名");
        Assert.Equal((6, 2, true, true, "新名"), (Skill.cost, Skill.otherCost, Skill.isActive, Skill.banMarge, Skill.name));

        // With noConstraint=true the slot keeps its card; the same call without it brings 30065
        // into the slot.
        Operate(22, "checkID=20055 checkID2=30065 noConstraint=true");
        Assert.Equal(20055, Skill.id);
        Operate(22, "checkID=20055 checkID2=30065");
        Assert.Equal(30065, Skill.id);
    }

    /// <summary>
    /// Restoring has to work both over a replaced skill and over the unchanged one.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_saved_skill_comes_back_with_a_running_tree(bool replaced)
    {
        var saved = Operate(2, "outSaveData=out");
        if (replaced) Assert.IsAssignableFrom<NFActionTree>(Operate(4, "inSkillID=10201 inSkillLV=3 outReplaceTree=out"));
        Assert.Equal(replaced ? 10201 : 20055, Skill.id);
        Operate(3, "inSaveData=saved", ("saved", saved));
        Assert.Equal((20055, 1, true), (Skill.id, Skill.skillLevel, Skill.tree!.Active));
        // The tree of the replacement must be gone, or it would run on beside the restored one.
        // Operation 14 then adds a tree under this same key.
        Assert.False(Left.skillTrees.ContainsKey((10201, 0)));

        Operate(14, "inSkillID=10201 inSkillLV=2");
        Assert.True(Left.skillTrees[(10201, 0)].Active);
    }

    [Fact]
    public void The_draw_of_a_slot_goes_by_the_weights_of_the_qualities()
    {
        Left.skillInfos[First].quality = 2;
        Left.skillInfos[First + 1].quality = 1;
        List<float> weights = [0, 5];
        // Weights are looked up by quality: 1 has weight 5, while 2 lies past the end of the list
        // and is never drawn. Ten draws make a stray result likely to show.
        List<int> slots = [0, First, First + 1];
        for (var i = 0; i < 10; i++)
            Assert.Equal(First + 1, Operate(24, "inWeights=weights inSelectSkillIndexs=slots outIndex=out", ("weights", weights), ("slots", slots)));
    }
}
