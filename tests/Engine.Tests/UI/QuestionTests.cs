/*
 * Checks the question box through what it stops and what it lets through. Each test calls Ask,
 * lets World run, and presses a button found by Answer or a key. The replies gather in one list,
 * in the order in which they were given, so its contents show both who answered and when.
 */
namespace Keepfall.Engine.Tests;

/// <summary>Nobody but the player answers, whatever the screens behind the question do.</summary>
public sealed class QuestionTests : UiTest
{
    readonly List<bool> answers = [];

    /// <summary>A screen that presses each button it can find in every frame, its own first.</summary>
    sealed class Presser : Component
    {
        public int Frames { get; private set; }

        protected override void OnFrame()
        {
            Frames++;
            foreach (var button in World.FindAll<Button>(inactiveToo: true)) button.Click();
        }
    }

    [Fact]
    public void The_game_stands_still_until_the_player_answers()
    {
        // A second of play is 50 frames of .02 s, so after a minute under the question both the
        // frame count and the tween are still at nothing, and one second after the answer they
        // read 50 and done.
        var presser = Make("presser", 2000, 2000).Add<Presser>();
        presser.Object.Add<Image>();
        var isDone = false;
        Tween.Wait(.1f).WhenDone(() => isDone = true);
        Ask();
        // In front of whatever it finds.
        new SceneObject("front").Add(new Camera { Depth = int.MaxValue, ClearColor = Color.White, Mirrored = true });
        World.RunFor(60);
        Assert.Equal((0, false), (presser.Frames, isDone));
        Assert.Empty(answers);

        Hand.Click(Answer("agree"));
        Assert.Equal([true], answers);
        World.RunFor(1);
        Assert.Equal((true, 50), (isDone, presser.Frames));
        Assert.Null(Answer("agree"));
    }

    [Fact]
    public void Clicks_that_were_meant_for_the_game_answer_nothing()
    {
        Ask();
        // Ten clicks half a second apart span five seconds and still count for nothing, though 1.1
        // quiet seconds suffice afterwards: each click starts the wait anew.
        for (var click = 0; click < 10; click++)
        {
            World.RunFor(.5);
            Hand.Click(Answer("agree"));
        }
        Assert.Empty(answers);
        World.RunFor(1.1);
        Keys.Report(Key.Escape, down: true);
        World.RunFor(.1);
        Assert.Equal([false], answers);
    }

    [Fact]
    public void A_second_question_is_refused_and_what_waits_for_the_answer_comes_after_it()
    {
        Ask();
        Ask();
        Assert.Equal([false], answers);
        // The count is 2 only if the player's refusal is already in the list, so the true proves
        // the order.
        Question.WhenAnswered(() => answers.Add(answers.Count == 2));
        World.RunFor(1.1);
        Hand.Click(Answer("refuse"));
        Assert.Equal([false, false, true], answers);
    }

    void Ask() => Question.Ask("<color=#fff>玩过吗？</color>", "玩过", "没有", answers.Add);

    static SceneObject Answer(string name) => World.FindAll<Button>().Find(button => button.Name == name)?.Object!;
}
