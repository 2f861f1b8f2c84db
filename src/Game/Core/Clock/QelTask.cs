using System.Collections;

namespace Keepfall.Game;

/// <summary>An iterator that is advanced step by step, with its stop and pause state.</summary>
public class QelTask
{
    public IEnumerator enumerator = null!;
    public IQelPauseRoutine? qelPauseRoutine;
    public string? name;
    public bool needStop;

    public bool Pause => qelPauseRoutine?.PauseRoutine == true;

    /// <summary>Resets the task for another body.</summary>
    public void Init(IEnumerator enumerator, string? name)
    {
        this.enumerator = enumerator;
        this.name = name;
        qelPauseRoutine = null;
        needStop = false;
    }

    /// <summary>Advances the body unless it is still waiting. Its exceptions reach the caller.</summary>
    internal TaskTurn TakeTurn(object? owner)
    {
        if (enumerator.Current is { } yielded)
        {
            if (yielded is not IRoutineWait wait)
            {
                Log.Error($"好像混进来了奇怪的东西:{yielded}\n {owner}");
                return TaskTurn.Refused;
            }
            if (!wait.WaitResult) return TaskTurn.Waits;
        }
        return enumerator.MoveNext() ? TaskTurn.Resumed : TaskTurn.Ended;
    }
}
