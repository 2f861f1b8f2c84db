/*
 * Checks the training fights and the hero challenge against each other. Check first has TitleOf
 * build the title of each task with the game's own TaskData, then joins the titles of a fight's
 * tasks and compares them with the quest text of the level that shows it. Last, CheckDamage weighs
 * skill damage tasks against the trainer's health. Tasks and fights run inside Try, so a row that
 * throws is reported and the next one still gets its turn.
 */
using Keepfall.Game;
using TaskData = Keepfall.Game.TutorialLevelController.TaskData;

namespace Keepfall.ContentBuilder;

/// <summary>The tasks of training levels can be told, counted and achieved, and the hero challenge lists them as the fight does.</summary>
public sealed class TrainingLevels : ITableRule
{
    /// <summary>The kind of task that asks for so much damage with one skill.</summary>
    const int SkillDamage = 4;

    /// <summary>The share of the trainer's life that such a task may need. Other hits take the rest.</summary>
    const float MostOfLife = 2 / 3f;

    public void Check(TableSet tables)
    {
        Dictionary<string, string> titles = [];
        // A task that throws gets no entry here, so its place in the joined quest text below stays
        // empty.
        foreach (var task in tables["tutorialtasktemp"]) task.Try(() => titles[task.Text("id")] = TitleOf(task, tables));
        var fights = tables.By("tutorial_conf", "levelid");
        foreach (var level in tables["challenge_levels"])
        {
            if (!fights.TryGetValue(level.Text("id"), out var fight))
            {
                level.Error("tutorial_conf has no fight for it");
                continue;
            }
            // Hero 12 in level 3 needs the depend 12_3.
            if (level.Text("depend") != $"{fight.Text("roleid")}_{level.Text("id")}") level.Error("depend must be the hero of its fight, _ and its id");
            // The verbatim string joins with a backslash and the letter n, two characters, not
            // with a line break.
            var quest = string.Join(@"\n", fight.Ids("tasks").Select(titles.GetValueOrDefault));
            if (level.Text("quest") != quest) level.Error($"its tasks say {quest}");
        }
        foreach (var fight in tables["tutorial_conf"]) fight.Try(() => CheckDamage(fight, tables));
    }

    static void CheckDamage(TableRow fight, TableSet tables)
    {
        if (!tables.By("tutorial_ai").TryGetValue(fight.Text("otherroleai"), out var trainer)) return;
        if (!tables.By("roletemplate").TryGetValue(trainer.Text("roleid"), out var hero)) return;
        // With a life of 9000 the limit is 6000: a task for 6000 damage passes, one for 6001 is
        // reported.
        var life = NFRole.Stars * hero.Number("hp") * trainer.Values.GetVal("hp_strength", 1f);
        foreach (var id in fight.Ids("tasks"))
            if (tables.By("tutorialtasktemp").TryGetValue(id, out var task) && task.Number("type") == SkillDamage
                && task.Text("data").Split(',') is [_, var damage] && damage.GetStrVal(0) > life * MostOfLife)
                task.Error($"{damage} damage is more than two thirds of the {life} health of the trainer in level {fight.Text("levelid")}");
    }

    static string TitleOf(TableRow row, TableSet tables)
    {
        var task = new TaskData(row.Values, id => NameOf(id, "skilltemp"), id => NameOf(id, "castle_parts"));
        if (task.taskType == TaskKind.AnyFailureLoses) return "任何一项失败就要重来";
        if (task.taskType == TaskKind.FightTime) return $"限时{task.Number(0) / 60}:{task.Number(0) % 60:00}";
        // Tasks of the two kinds above have returned already, so they need no code that counts
        // them.
        if (task.kind is null) row.Error($"no code counts tasks of type {task.taskType}");
        if (task.taskTitleExplan.Contains('{')) row.Error("explan has a placeholder without a number");
        return task.taskTitleExplan;

        string NameOf(int id, string table)
        {
            if (id == 0) return "";
            if (tables.By(table).TryGetValue($"{id}", out var named)) return named.Text("name");
            row.Error($"data names {id}, which isn't in {table}");
            return "";
        }
    }
}
