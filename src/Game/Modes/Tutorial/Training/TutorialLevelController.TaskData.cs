using System.Collections;
using System.Globalization;

namespace Keepfall.Game;

public sealed partial class TutorialLevelController
{
    /// <summary>A task of the level: its row of "tutorialtasktemp", and how far the player is.</summary>
    public sealed class TaskData
    {
        const string Achieved = "<color=#5DFF26>", Missing = "<color=#FF6232>", End = "</color>";

        /// <summary>Null for the kinds that only set up the level.</summary>
        public readonly TaskKind? kind;
        public readonly int taskType;

        /// <summary>The row's text, with placeholders.</summary>
        public readonly string taskBaseExplan;

        public readonly string taskTitleExplan;
        public readonly float[] taskDatas;

        /// <summary>How much of each number is reached.</summary>
        public readonly float[] currentDatas;

        /// <summary>Null while it is open.</summary>
        public bool? complete;

        /// <summary>The text has changed since it was shown.</summary>
        public bool needUpdate;

        readonly string subject;

        public TaskData(Hashtable row, Func<int, string> skillName, Func<int, string> partName)
        {
            taskType = row.GetVal("type", 0);
            kind = TaskKind.All.GetValueOrDefault(taskType);
            taskBaseExplan = row.GetVal("explan", "");
            taskDatas = ZMethodTool.Split(row.GetVal("data", ""), ',', 0f);
            currentDatas = new float[taskDatas.Length];
            subject = kind?.Wording switch
            {
                TaskWording.Skill => skillName(Number(0)),
                TaskWording.Part => partName(Number(0)),
                TaskWording.FirstNumber => Written(taskDatas[0]),
                TaskWording.Time => $"{Number(0) / 60}:{Number(0) % 60}",
                _ => "",
            };
            taskTitleExplan = taskBaseExplan.QelFormat(Values(Written));
        }

        /// <summary>Achieved by holding out until the level's end.</summary>
        public bool HoldsOut => kind is { Goal: TaskGoal.StayBelow or TaskGoal.Keep };

        /// <summary>The whole part of a number of the row; 0 for one that it lacks.</summary>
        public int Number(int index) => (int)taskDatas.ElementAtOrDefault(index);

        /// <summary>The text with the progress, coloured by how it stands.</summary>
        public string ProgressText()
        {
            if (complete is { } achieved) return (achieved ? Achieved : Missing) + taskBaseExplan.QelFormat(Values(Counter)) + End;
            if (kind is { Wording: TaskWording.Time }) return taskTitleExplan;
            if (kind is not { Wording: not TaskWording.Numbers }) return taskBaseExplan.QelFormat(Values(i => Coloured(i) + End));
            // The colour goes on to the end of the line.
            return taskBaseExplan.QelFormat(Values(Coloured)) + End;

            string Coloured(int i) => (IsGood(i) ? Achieved : Missing) + (kind is { Wording: TaskWording.Skill } ? Counter(i).Replace("/", " /") : Counter(i));
        }

        static string Written(float number) => number.ToString("G7", CultureInfo.InvariantCulture);

        string Written(int index) => Written(taskDatas[index]);

        string Counter(int index) => $"{Written(currentDatas[index])}/{Written(taskDatas[index])}";

        bool IsGood(int index) => kind is { Goal: TaskGoal.StayBelow } ? currentDatas[index] <= taskDatas[index] : currentDatas[index] >= taskDatas[index];

        /// <summary>What the placeholders stand for.</summary>
        object[] Values(Func<int, string> number) => kind?.Wording switch
        {
            TaskWording.Time => [subject],
            TaskWording.Skill or TaskWording.Part or TaskWording.FirstNumber => [subject, number(1)],
            _ => [.. taskDatas.Select((_, i) => number(i))],
        };
    }
}
