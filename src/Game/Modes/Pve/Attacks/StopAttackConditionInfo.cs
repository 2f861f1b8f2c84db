namespace Keepfall.Game;

/// <summary>How long a monster repeats an attack once it has begun.</summary>
public sealed class StopAttackConditionInfo
{
    public enum FarStopConditionType
    {
        /// <summary>It attacks once.</summary>
        None,

        /// <summary>Until another attack of the same kind begins.</summary>
        NewAction,
        Times,
        Time,
    }

    public readonly FarStopConditionType type;

    /// <summary>Attacks, or seconds.</summary>
    readonly float limit;

    float left;
    bool begun, showNewAction;

    /// <param name="text">The type, then the limit if it has one, separated by a comma.</param>
    public StopAttackConditionInfo(string text)
    {
        var numbers = ZMethodTool.Split(text, ',', 0f);
        type = (FarStopConditionType)numbers[0];
        limit = numbers.ElementAtOrDefault(1);
    }

    /// <summary>Whether the attack has been repeated enough.</summary>
    public bool IsMet => begun && type switch
    {
        FarStopConditionType.None => true,
        FarStopConditionType.NewAction => showNewAction,
        FarStopConditionType.Times => left < 1,
        FarStopConditionType.Time => left <= 0,
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
    };

    /// <summary>An attack begins; the first one sets the limit.</summary>
    public void Begin()
    {
        if (begun) return;
        begun = true;
        left = limit;
    }

    /// <summary>An attack is over.</summary>
    public void Count()
    {
        if (type == FarStopConditionType.Times) left--;
    }

    public void CountTime()
    {
        if (begun && type == FarStopConditionType.Time) left -= TSWorld.baseUpdateTime;
    }

    public void OtherBegins() => showNewAction |= begun;

    public void Reset() => begun = showNewAction = false;
}
