namespace Keepfall.Game;

/// <summary>
/// A question on the way to the result of a logical expression, or the result. What comes next for an answer is worked out when
/// the answer is first given, and kept.
/// </summary>
public sealed class TreeLogicalExpre
{
    readonly List<string> sequence;
    readonly bool[] answers;
    int used;

    /// <param name="sequence">Of the whole expression.</param>
    /// <param name="answers">Those given so far.</param>
    internal TreeLogicalExpre(List<string> sequence, bool[] answers)
    {
        (this.sequence, this.answers) = (sequence, answers);
        var values = new Stack<string>();
        foreach (var item in sequence)
        {
            if (item is not ("&" or "|" or "!"))
            {
                values.Push(item);
                continue;
            }
            var value = Answer(values.Pop());
            if (item is "!") value = !value;
            else
            {
                var second = values.Pop();
                if (value == item is "&") value = Answer(second);
            }
            values.Push(value ? NFLogicalExpreItem.TRUE_VAL : NFLogicalExpreItem.FALSE_VAL);
        }
        result = Answer(values.Pop());
    }

    /// <summary>The condition to ask; null when the result is certain.</summary>
    public string? targetName { get; private set; }

    public bool result { get; }

    public TreeLogicalExpre? TrueNext { get; private set; }

    public TreeLogicalExpre? FalseNext { get; private set; }

    public TreeLogicalExpre Next(bool answer) => answer
        ? TrueNext ??= new(sequence, [.. answers, true])
        : FalseNext ??= new(sequence, [.. answers, false]);

    bool Answer(string name)
    {
        if (name is NFLogicalExpreItem.TRUE_VAL or NFLogicalExpreItem.FALSE_VAL) return name == NFLogicalExpreItem.TRUE_VAL;
        if (used < answers.Length) return answers[used++];
        targetName ??= name;
        return false;
    }
}
