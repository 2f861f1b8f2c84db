namespace Keepfall.Game;

/// <summary>
/// A logical expression over named conditions, with &amp; | ! and parentheses. The operators have no precedence: within parentheses they apply from
/// left to right, and "!" negates everything up to the operand behind it, so a&amp;!b means !(a&amp;b). Only conditions that can change the result are
/// evaluated.
/// </summary>
public sealed class NFLogicalExpreItem(string text, Func<string, bool> getCondition)
{
    public const string TRUE_VAL = "<TRUE>", FALSE_VAL = "<FALSE>";

    static readonly Dictionary<string, TreeLogicalExpre> cacheTreeLogicalDic = [];

    readonly TreeLogicalExpre first = Parse(text);

    /// <summary>Empties the parse cache; called after a fight.</summary>
    public static void ClearDic() => cacheTreeLogicalDic.Clear();

    /// <summary>Returns the cached root of the text's decision tree.</summary>
    public static TreeLogicalExpre Parse(string? text)
    {
        if (string.IsNullOrEmpty(text)) throw new QelException("错误的表达式:\n\nnull");
        if (!cacheTreeLogicalDic.TryGetValue(text, out var known))
        {
            var sequence = InorderToPostorder(text);
            if (!IsComplete(sequence)) throw new QelException("错误的表达式:" + text);
            cacheTreeLogicalDic[text] = known = new(sequence, []);
        }
        return known;
    }

    public bool GetResult()
    {
        var question = first;
        while (question.targetName is { } name) question = question.Next(getCondition(name));
        return question.result;
    }

    /// <summary>Converts the text to postfix order.</summary>
    public static List<string> InorderToPostorder(string text)
    {
        List<string> sequence = [];
        var open = new Stack<string>();
        var tokens = Split(text);
        for (var i = tokens.Count - 1; i >= 0; i--)
        {
            if (tokens[i] is ")" or "&" or "|" or "!") open.Push(tokens[i]);
            else if (tokens[i] != "(") sequence.Add(tokens[i]);
            else
            {
                string? last;
                while (open.TryPop(out last) && last != ")") sequence.Add(last);
                if (last != ")") throw new QelException("错误的表达式:" + text);
            }
        }
        sequence.AddRange(open);
        return sequence;
    }

    static List<string> Split(string text)
    {
        List<string> tokens = [];
        var word = 0;
        for (var i = 0; i <= text.Length; i++)
        {
            var isSign = i < text.Length && text[i] is '&' or '|' or '!' or '(' or ')';
            if (i < text.Length && !isSign && !char.IsWhiteSpace(text[i])) continue;
            if (i > word) tokens.Add(text[word..i]);
            if (isSign) tokens.Add(text[i].ToString());
            word = i + 1;
        }
        return tokens;
    }

    /// <summary>Whether the postfix sequence is well formed: every operator has its operands and one value remains.</summary>
    static bool IsComplete(List<string> sequence)
    {
        var values = 0;
        foreach (var item in sequence)
        {
            if (values < item switch { "&" or "|" => 2, "!" => 1, _ => 0 }) return false;
            values += item switch { "&" or "|" => -1, "!" => 0, _ => 1 };
        }
        return values == 1;
    }
}
