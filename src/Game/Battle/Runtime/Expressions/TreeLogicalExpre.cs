namespace Keepfall.Game;

/// <summary>
/// A node in the decision tree of a logical expression: the next condition to evaluate, or the result. Children are built on first use and cached.
/// </summary>
public sealed class TreeLogicalExpre
{
    readonly List<string> sequence;
    readonly bool[] answers;
    int used;

    /// <param name="sequence">The whole expression in postfix order.</param>
    /// <param name="answers">Results of the conditions evaluated so far.</param>
    internal TreeLogicalExpre(List<string> sequence, bool[] answers)
    {
        this.sequence = sequence;
        this.answers = answers;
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

    /// <summary>The condition to evaluate next; null when the result is known.</summary>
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
