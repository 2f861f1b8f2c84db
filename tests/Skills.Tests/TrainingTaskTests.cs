/*
 * Sets up a training task of each listed kind, lets the two heroes do scripted deeds and checks
 * that the task counts them and ends as it should. Do turns each short text into a broken castle
 * part or a cast card. TaskWatch.Look is then called again and again until an outcome appears, and
 * the test reads the count from the task's current data.
 */
using System.Collections;
using System.Numerics;
using Keepfall.Engine;
using Keepfall.Game;
using static Keepfall.Game.TutorialLevelController;

namespace Keepfall.Skills.Tests;

/// <summary>The tasks of training levels, with what really happens in a fight.</summary>
public sealed class TrainingTaskTests : FightTest
{
    const float Deadly = 1_000_000;

    /// <summary>
    /// Deeds of the left and the right hero: the card that he casts at the other one, or with * in front of himself; "x" and a part that he breaks.
    /// </summary>
    [Theory]
    [InlineData(3, "3", "L*60034 R20010", 3)]
    [InlineData(4, "20012,50", "L20010 L20012", 50)]
    [InlineData(5, "10100,2", "L*10100 R20010 R20032", 2)]
    [InlineData(7, "0,2", "Lx7000 Lx7000", 2)]
    [InlineData(8, "1", "L*30062 R20010", 1)]
    [InlineData(9, "3,50", "L20012", 50)]
    [InlineData(10, "60,1", "L20012", 1)]
    [InlineData(11, "50", "R20012", 50)]
    [InlineData(12, "2", "Lx7000 Lx7000", 2)]
    [InlineData(13, "2", "Rx7000", 1)]
    [InlineData(14, "1", "L40012", 1)]
    [InlineData(15, "1", "L20057", 1)]
    [InlineData(16, "2", "L*60035 R20010", 2)]
    [InlineData(17, "1", "R50082 L10040", 1)]
    [InlineData(18, "0,2", "Lx7000 Lx7000", 2)]
    [InlineData(19, "1", "L*20150 R20010", 1)]
    [InlineData(20, "2", "L30051", 2)]
    [InlineData(21, "3", "L20012", 3)]
    [InlineData(22, "10", "L20012", 10)]
    [InlineData(23, "10100,20", "L*10100 R20010", 20)]
    [InlineData(25, "7000,2", "Rx7000", 1)]
    [InlineData(27, "2,1", "L20012", 2)]
    public void Each_kind_of_task_counts_its_own_event(int type, string data, string deeds, int expected)
    {
        var castle = Castle("7000@5,0 7000@6,0");
        Start(new(Castle: castle) { Buttons = "20057,20010,20032" }, new(Castle: castle) { Buttons = "80032,20012,20010" });
        // Ten times the health lets the heroes outlast the deeds, so that a task ends by its own
        // count.
        foreach (var hero in Fight.allRoles) hero.ScaleHealth(10);
        WoundingCard.Lend("20012,5", Left, Right);
        var task = new TaskData(new Hashtable { ["type"] = type, ["explan"] = "{0}", ["data"] = data }, GetSkillNameByID, GetCastleNameByID);
        var watch = new TaskWatch(task, Left, Right);
        // A look before the first deed must leave the outcome open; a task that is decided from
        // the start would prove nothing.
        watch.Look();
        Assert.Null(watch.Outcome);
        foreach (var deed in deeds.Split(' ')) Do(deed);
        PlayUntil(() =>
        {
            watch.Look();
            return watch.Outcome is not null;
        }, 20);
        // Kind 27 has its count in the first place; for the others the kind itself tells the
        // place.
        var place = type == 27 ? 0 : task.kind!.Target;
        // Tasks to reach or own something end in success once the count is there. For the other
        // goals the same event means failure, so false is expected.
        Assert.Equal((task.kind!.Goal is TaskGoal.Reach or TaskGoal.Own, expected), (watch.Outcome, (int)task.currentDatas[place]));
        Assert.Empty(Errors);
    }

    static void Do(string deed)
    {
        // The first letter picks the doer and the second character the sort of deed. "Lx7000" has
        // Left break a part 7000 of Right's castle, "L*60034" has him cast 60034 close by, and
        // "R20010" has Right cast at Left.
        var (hero, other) = deed[0] == 'L' ? (Left, Right) : (Right, Left);
        if (deed[1] == 'x')
        {
            // Takes the first such part that still stands. The castle has two of them, so a
            // repeated deed finds another one.
            var piece = other.team!.stages.First(stage => stage.templateId == GamePara.GetCastleParts(int.Parse(deed[2..]))!.GetVal("fightid", ""));
            piece.Harm(NFHarmEvent.Create(1, 1, null, Deadly, hero, piece));
            Play(.2);
            return;
        }
        var inFront = deed[1] == '*';
        var card = int.Parse(deed[(inFront ? 2 : 1)..]);
        // A quarter of the way to the other heart is in front of the caster; the full way is the
        // other heart itself.
        var aim = Vector2.Lerp(HeartOf(hero), HeartOf(other), inFront ? .25f : 1);
        hero.AddLoadSkill(card, 1, 0);
        Play(.1);
        // The aim goes along a second time as the place of creation, for cards that put something
        // down.
        hero.Attack(aim, hero.GetSkillInfo(card, 0)!, data: new Hashtable { ["生成位置"] = aim.WithZ() });
        Play(.4);
    }

    static Vector2 HeartOf(NFUnit unit) => unit.heart!.Position.XY();
}
