namespace Keepfall.Game;

/// <summary>What a beginner is to try out in a fight, and how often. When all is done, the fight stands still.</summary>
/// <param name="missionTexts">One for each mission.</param>
/// <param name="maxMissionTimes">
/// How often each must be done; those below 1 show no count. With 0 it is done from the start, below 0 at its first count.
/// </param>
public sealed class BeginnerMission(IReadOnlyList<Label> missionTexts, IReadOnlyList<string> missions, IReadOnlyList<int> maxMissionTimes)
{
    readonly int[] currentMissionTimes = new int[missions.Count];

    public bool IsAllCompleted { get; private set; }

    public event Action? Completed;

    public bool IsDone(int index) => currentMissionTimes[index] == maxMissionTimes[index];

    public void RefreshByIndex(int index, int number)
    {
        if (IsDone(index)) return;
        currentMissionTimes[index] = Math.Min(currentMissionTimes[index] + number, maxMissionTimes[index]);
        RefreshUI();
    }

    public void RefreshUI()
    {
        for (var i = 0; i < missions.Count; i++)
        {
            var count = maxMissionTimes[i] > 0 ? $"   {currentMissionTimes[i]}/{maxMissionTimes[i]}" : "";
            missionTexts[i].Text = $"<color=#{(IsDone(i) ? "00FF00" : "F4E9CF")}>{missions[i]}{count}</color>";
        }
        if (!IsAllCompleted && Enumerable.Range(0, missions.Count).All(IsDone)) MissionComplete();
    }

    void MissionComplete()
    {
        IsAllCompleted = true;
        FrameSync.current?.newGuiderTimeScale = 0;
        QelFixedUpdateManager.current?.newGuiderTimeScale = 0;
        Completed?.Invoke();
    }
}
