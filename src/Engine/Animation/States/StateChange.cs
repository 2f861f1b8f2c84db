namespace Keepfall.Engine;

/// <summary>A transition, taken when all its conditions hold and the state has run long enough.</summary>
[Authored]
public sealed class StateChange
{
    Condition[]? conditions;

    /// <summary>The name of the next state.</summary>
    public string To { get; set; } = "";

    /// <summary>Comma-separated conditions: "Attack", "!Fall", "GetHitType=1", "Speed>0.5".</summary>
    public string When { get; set; } = "";

    /// <summary>Exit time, as a share of the state's length. With 0 and no conditions, the state plays to its end.</summary>
    public float After { get; set; }

    /// <summary>The names of the parameters that the conditions test.</summary>
    public IEnumerable<string> Parameters => Conditions.Select(static c => c.Name);

    Condition[] Conditions =>
        conditions ??= [.. When.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(Condition.Parse)];

    internal bool IsDue(StateAnimator animator, float played)
    {
        if (played < (After == 0 && Conditions.Length == 0 ? 1 : After) - 1e-5f) return false;
        foreach (var condition in Conditions)
            if (!condition.Holds(animator.Get(condition.Name))) return false;
        return true;
    }

    internal void UseTriggers(StateAnimator animator)
    {
        foreach (var condition in Conditions)
            if (animator.KindOf(condition.Name) == ParameterKind.Trigger) animator.Set(condition.Name, 0);
    }

    readonly record struct Condition(string Name, char Sign, float Value)
    {
        public static Condition Parse(string text)
        {
            var at = text.IndexOfAny(['=', '<', '>']);
            if (at > 0) return new(text[..at].Trim(), text[at], float.Parse(text[(at + 1)..], System.Globalization.CultureInfo.InvariantCulture));
            return text[0] == '!' ? new(text[1..], '=', 0) : new(text, '!', 0);
        }

        public bool Holds(float value) => Sign switch
        {
            '=' => value == Value,
            '<' => value < Value,
            '>' => value > Value,
            _ => value != Value,
        };
    }
}
