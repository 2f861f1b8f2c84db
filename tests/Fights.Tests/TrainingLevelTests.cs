/*
 * Plays training fights headlessly and checks the verdict, the task list, the opening scene and
 * the wording of progress. Start launches a level and swaps its tasks for those written in a short
 * string; Begin goes on to close the list and plays four seconds, so a test that needs the list
 * open calls Start alone. The tests with an opening scene launch their own level and keep its
 * tasks. Judge, the widget and the scene are static instances, usable only once a fight has put
 * them there.
 */
using System.Collections;
using Keepfall.Engine;
using Keepfall.Game;
using static Keepfall.Game.TutorialLevelController;

namespace Keepfall.Fights.Tests;

/// <summary>How a training level is shown and judged.</summary>
public sealed class TrainingLevelTests : FightTest
{
    const int Hero = 100005, Level = 100005903, LevelWithScene = 100005031;
    const float Deadly = 1_000_000;

    /// <summary>
    /// Read anew at each use, so it follows the current fight; it must not be touched before one
    /// has started.
    /// </summary>
    static TutorialLevelController Judge => TutorialLevelController.current!;

    /// <summary>Tasks as type and data; whose fall ends the fight, if the time doesn't.</summary>
    [Theory]
    [InlineData("1", "R", true)]
    [InlineData("1;11:900", "R", true)]
    [InlineData("1;12:8", "R", false)]
    [InlineData("13:1", "L", true)]
    [InlineData("12:0;11:900", "", true)]
    [InlineData("12:1", "", false)]
    [InlineData("6:2;12:0", "", true)]
    [InlineData("11:0;12:1", "L", false)]
    public void A_level_is_won_when_every_task_is_achieved_or_held_to_the_end(string tasks, string falls, bool won)
    {
        Begin(tasks);
        if (falls.Length > 0)
        {
            // The victim is harmed by the opposite side. An empty string means that nobody falls
            // and the time limit has to end the fight.
            var (victim, other) = falls == "L" ? (Left, Right) : (Right, Left);
            victim.Harm(NFHarmEvent.Create(1, 1, null, Deadly, other, victim));
        }
        else
            foreach (var second in (int[])[Judge.FightTime!.Value - 5, Judge.FightTime.Value + 5])
            {
                // The clock jumps first to 5 s before the limit and then to 5 s past it, with a
                // short run after each, so the judge sees the last seconds before the end.
                NFFightSync.current!.ApplyFrame(second);
                Play(.1);
            }
        PlayUntil(() => Judge.Won is not null);
        Assert.Equal(won, Judge.Won);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_gate_guns_stop_when_the_result_shows()
    {
        Begin("1");
        // The list is fixed here, so the later checks look at the same units. Comparing with two
        // values also proves that both sides together have exactly two guns.
        var guns = Left.team!.servants.Concat(Right.team!.servants).Where(static unit => unit.templateId == "YP_10005").ToList();
        Assert.Equal([false, false], guns.Select(static gun => gun.PauseRoutine));
        Right.Harm(NFHarmEvent.Create(1, 1, null, Deadly, Left, Right));
        PlayUntil(() => Judge.Won is not null);
        // The verdict alone must not stop the guns: 3 s later they still run, and they pause once
        // the result is on screen.
        Play(3);
        Assert.Equal([false, false], guns.Select(static gun => gun.PauseRoutine));
        PlayUntil(() => TutorialLevelWidget.instance!.resultCanvasGroup.Object.Active);
        Play(.1);
        Assert.Equal([true, true], guns.Select(static gun => gun.PauseRoutine));
    }

    [Fact]
    public void The_fight_stands_still_until_the_list_is_closed()
    {
        // Begin would close the list, so this test starts the level without it.
        Start("1");
        PlayUntil(() => TutorialLevelWidget.instance is { backGroundLayout.Object.Active: true });
        // The clock is compared for exact equality, as not one step may pass while the list is
        // open.
        var time = QelFixedUpdateManager.time;
        Play(3);
        Assert.Equal(time, QelFixedUpdateManager.time);
        // Nobody clicks.
        PlayUntil(() => QelFixedUpdateManager.time > time, seconds: 15);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_opening_scene_hurts_nobody_and_leaves_the_taught_cards(bool skipped)
    {
        HeadlessFight.Start(LoadingConfig.NoviceTrainingSessionData(Hero, LevelWithScene));
        List<int> casts = [];
        foreach (var hero in Fight.allRoles) hero.OnUseSkill += use => casts.Add(use.skillId);
        PlayUntil(static () => Novice.instance!.Canvas.pass.ActiveInScene);
        if (skipped) Novice.instance!.Canvas.Skip();
        PlayUntil(static () => TutorialLevelWidget.instance is not null, 20);
        // A scene that plays through casts two skills twice each; a skipped one casts none. Both
        // must end in the same state, which the checks below compare.
        Assert.Equal(skipped ? [] : [80013, 80013, 20010, 20010], casts);
        Assert.All(Fight.allRoles, static hero => Assert.Equal(hero.maxHp, hero.hp));
        Assert.Empty(Left.team!.arrows);
        Assert.Null(World.Find<NoviceC>());
        Assert.Equal([80021, 20010],
            GameWidget.instance!.downUIController.SkillItems.Values.Where(static card => card.Object.Active).Select(static card => card.skillId));

        // Drops the casts of the scene, so that the checks below see those of the fight alone.
        casts.Clear();
        TutorialLevelWidget.instance!.BackTaskButtonClick();
        Play(10);
        Assert.Contains(Right.attackSkillId, casts);
        Assert.DoesNotContain(Left.attackSkillId, casts);
        Assert.True(Left.hp < Left.maxHp);
        // Of the 10 s played, two to four don't count as elapsed.
        Assert.InRange(Judge.Elapsed, 6, 8);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_fight_that_is_left_takes_its_opening_scene_along()
    {
        HeadlessFight.Start(LoadingConfig.NoviceTrainingSessionData(Hero, LevelWithScene));
        // Waits until the scene shows its text, so that the fight is left in the middle of it.
        PlayUntil(static () => Novice.instance!.Canvas.textParent.Object.ActiveInScene);
        Fight.Quit();
        PlayUntil(static () => NFFight.current is null);
        Play(5);
        Assert.Null(World.Find<NoviceC>());
        Assert.Null(TutorialLevelWidget.instance);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("4", "10190,5", 3f, "用双管炮塔造成<color=#FF6232>3 /5点</color>", "<color=#5DFF26>用双管炮塔造成3/5点</color>")]
    [InlineData("3", "10", 10f, "挡<color=#5DFF26>10/10</color>支", "<color=#5DFF26>挡10/10支</color>")]
    [InlineData("11", "10", 10f, "挡<color=#5DFF26>10/10</color>支", "<color=#5DFF26>挡10/10支</color>")]
    [InlineData("9", "2.5,4", 1f, "2.5秒<color=#FF6232>1/4</color>", "<color=#5DFF26>2.5秒1/4</color>")]
    [InlineData("6", "65", 0f, "到1:5", "<color=#5DFF26>到1:5</color>")]
    public void A_task_is_told_with_its_progress(string type, string data, float current, string open, string achieved)
    {
        var text = type switch { "4" => "用{0}造成{1}点", "9" => "{0}秒{1}", "6" => "到{0}", _ => "挡{0}支" };
        var task = new TaskData(new Hashtable { ["type"] = type, ["explan"] = text, ["data"] = data }, GetSkillNameByID, GetCastleNameByID);
        // The last entry is the progress. With "10190,5" and 3 the text shows 3 of 5; for type 6
        // the data 65 is told as 1:5, minutes and seconds without padding.
        task.currentDatas[^1] = current;
        Assert.Equal(open, task.ProgressText());
        // The flag alone decides the look: 3/5 turns green as a whole once it is set, and the
        // inner colour tags go.
        task.complete = true;
        Assert.Equal(achieved, task.ProgressText());
    }

    void Begin(string tasks)
    {
        Start(tasks);
        PlayUntil(() => TutorialLevelWidget.instance is not null);
        TutorialLevelWidget.instance!.BackTaskButtonClick();
        Play(4);
    }

    static void Start(string tasks)
    {
        HeadlessFight.Start(LoadingConfig.NoviceTrainingSessionData(Hero, Level));
        // "1;11:900" gives type 1 with empty data and type 11 with "900". The swap comes before
        // the wait for the widget in Begin, so the list is closed with these tasks in place.
        Judge.taskDatas = [.. tasks.Split(';').Select(static task => task.Split(':')).Select(static task =>
            new TaskData(
                new Hashtable { ["type"] = task[0], ["explan"] = "", ["data"] = task.ElementAtOrDefault(1) ?? "" }, GetSkillNameByID, GetCastleNameByID))];
    }
}
