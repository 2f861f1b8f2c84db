/*
 * Plays the goals of single levels as short written courses and checks whether each is won or
 * lost. The first test swaps the level's own monsters for thirty harmless ones, then hands the
 * steps of the course to Do, which turns words into waits, wounds, casts and losses. The second
 * test puts a made-up condition into the game's table and expects it to be reported without ending
 * the fight.
 */
using Keepfall.Game;

namespace Keepfall.Fights.Tests;

/// <summary>The goals of the exploration's levels, each met and missed.</summary>
public sealed class WaveGoalTests : WaveTest
{
    const int Monsters30 = 30, Slime = 101;

    /// <summary>
    /// A course is a list of steps parted by ", ", each a verb and its number: "hurt 35, beat 30"
    /// brings the hero down to 65 percent and then kills thirty monsters. The last text places
    /// machines in his castle.
    /// </summary>
    [Theory]
    [InlineData(101, "beat 30", true)]
    [InlineData(101, "beat 29, wait 121", false)]
    [InlineData(101, "hurt 100", false)]
    [InlineData(104, "beat 30", true)]
    [InlineData(104, "wait 71, beat 30", false)]
    [InlineData(404, "hurt 35, beat 30", true)]
    [InlineData(404, "hurt 45, beat 30", false)]
    [InlineData(704, "hits 12, beat 30", true)]
    [InlineData(704, "hits 13, beat 30", false)]
    [InlineData(109, "beat 30", true, "7007@5,0")]
    [InlineData(109, "beat 30", false, "7010@5,0")]
    [InlineData(409, "beat 30", true, "7007@5,0 7007@7,0")]
    [InlineData(409, "beat 30", false, "7007@5,0")]
    [InlineData(709, "lose 2, beat 30", true)]
    [InlineData(709, "lose 3", false)]
    [InlineData(204, "wait 61", true)]
    [InlineData(204, "hurt 90, wait 61", false)]
    [InlineData(504, "beat 30", true)]
    [InlineData(504, "beat 29, wait 121", false)]
    [InlineData(804, "hits 24, beat 30", true)]
    [InlineData(804, "hits 25", false)]
    [InlineData(209, "hero", true)]
    [InlineData(209, "beat 29, hurt 100", false)]
    [InlineData(304, "cast 80021 2, beat 30", true)]
    [InlineData(304, "cast 80021 1, beat 30", false)]
    [InlineData(604, "cast 20010 4, beat 30", true)]
    [InlineData(604, "cast 20010 5, beat 30", false)]
    [InlineData(904, "cast 20010 1, beat 30", true)]
    [InlineData(904, "cast 20032 1, beat 30", false)]
    [InlineData(309, "wait 14, cast 80021 1", true)]
    [InlineData(309, "cast 20010 4, beat 30, wait 121", false)]
    [InlineData(609, "hurt 65, beat 30", true)]
    [InlineData(609, "hurt 75", false)]
    [InlineData(909, "beat 30", true)]
    [InlineData(909, "lose 1, beat 30", false)]
    public void A_level_is_won_and_lost_by_its_own_goal(int id, string course, bool won, string castle = "")
    {
        var level = NewPveManager.GetPveData($"{id}")!;
        // With an attack of 0 the monsters don't disturb the count of harm and hits, which the
        // course alone is to set.
        level.monsterDatas = [Wave(Slime, x: 4, count: Monsters30, attack: 0, health: 100, level: 5)];
        level.attackRate = 100;
        Begin(level, new(Deck: "0,80021,20010,20032", Castle: Castle(castle), Level: 5));
        PlayUntil(static () => Monsters.Count() == Monsters30);
        Play(.2);
        foreach (var step in course.Split(", "))
        {
            // Only the last step may decide. "wait 71, beat 30" thus shows that level 104 runs on
            // after its time is up and is lost when the monsters are beaten, while "hurt 75" loses
            // level 609 by itself.
            Assert.False(Fight.fightEnd, $"it has ended before \"{step}\"");
            Do(step.Split(' '));
        }
        PlayUntil(() => Fight.fightEnd, 5);
        Assert.Equal(won ? 1 : 0, Fight.Result!["isWin"]);
        Assert.Empty(Errors);
    }

    /// <summary>Each of them holds from the first moment on.</summary>
    [Theory]
    [InlineData(EndTaskType.End, EndTaskSecondType.StageClearTime, "失败或者结束条件中出现了通关用时条件")]
    [InlineData(EndTaskType.Lose, EndTaskSecondType.DestroyEnemy, "失败条件中包含击杀怪物数量")]
    [InlineData(EndTaskType.End, EndTaskSecondType.CantUseSkill, "失败或结束条件中出现了不使用某个技能的条件")]
    [InlineData(EndTaskType.End, EndTaskSecondType.EnemyRoleDead, "没有配置敌方英雄但是有敌方英雄死亡的条件")]
    public void A_condition_that_makes_no_sense_as_one_of_its_kind_ends_nothing(EndTaskType type, EndTaskSecondType measured, string mistake)
    {
        const int Id = 9000;
        // The entry must be in the table before Begin, as the level names it by its id.
        GamePara.pveCondition[Id] = new() { ["type_1"] = (int)type, ["type_2"] = (int)measured, ["value"] = "70", ["count"] = "0" };
        Begin(new NewPveData { monsterDatas = [Wave(Slime, x: 12)], endTask = [Id] });
        Play(.2);
        Assert.False(Fight.fightEnd);
        // The same mistake may be reported repeatedly, so repeats are dropped before the
        // comparison.
        Assert.Equal([mistake], Errors.Distinct());
    }

    /// <summary>
    /// The first word picks the action and the last is its number; "cast" has the skill's id
    /// between them, so "cast 80021 2" casts 80021 twice. "hero" stands alone and gets 0, which it
    /// doesn't use.
    /// </summary>
    static void Do(string[] step)
    {
        var number = int.Parse(step[^1] is "hero" ? "0" : step[^1]);
        switch (step[0])
        {
            case "wait":
                // Stops early when the fight ends, so a wait longer than the level allows is fine.
                HeadlessFight.RunUntil(static () => Fight.fightEnd, number);
                break;
            case "beat":
                // The copy is made before the first wound, because a death changes the sequence
                // that Take reads from.
                foreach (var monster in Monsters.Take(number).ToArray()) Wound(monster, 1);
                Play(2);
                break;
            // Harm comes in points of 1 until the hero is at or below the mark: for 45 that is 55
            // percent of his maximum. Small hits keep him from falling far past it.
            case "hurt":
                while (Left.hp > Left.maxHp * (100 - number) / 100) Hurt(Left, 1, by: Monsters.First().Get<NFUnit>());
                break;
            case "hits":
                // Here the number of hits matters and not their size, so each takes just 1.
                for (var i = 0; i < number; i++) Hurt(Left, 1, by: Monsters.First().Get<NFUnit>());
                break;
            case "lose":
                // The loss is entered straight into the count, so no machine has to stand in the
                // castle.
                for (var i = 0; i < number; i++) Waves.EndTasks.AddDestroyCastleNumber(7007);
                break;
            case "cast":
                for (var i = 0; i < number; i++)
                {
                    // Two seconds follow each cast, which gives it time to take effect before the
                    // next.
                    ParadeScene.Cast(Left, int.Parse(step[1]), Monsters.First().Transform.Position.XY());
                    Play(2);
                }
                break;
            case "hero":
                Hurt(Right, Right.maxHp * 2);
                break;
        }
    }
}
