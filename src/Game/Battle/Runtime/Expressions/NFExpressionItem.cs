using System.Globalization;

namespace Keepfall.Game;

/// <summary>
/// An arithmetic expression over numbers and named values: + - * / and parentheses, no unary signs. Each text is parsed once; every user gets a copy
/// bound to its own values.
/// </summary>
public sealed class NFExpressionItem
{
    static readonly Dictionary<string, NFExpressionItem> cacheDic = [];

    /// <summary>The variable names in the text, in order.</summary>
    public readonly IReadOnlyList<string> needPropertys;

    public readonly NFExpressionItem? left, right;
    public readonly NFOperator opera;
    public readonly string? propertyName;
    public readonly float val;
    readonly Func<float>? read;

    /// <param name="reader">Returns the getter for a variable name.</param>
    public NFExpressionItem(string text, Func<string, Func<float>> reader) : this(Parse(text), reader) { }

    NFExpressionItem(NFExpressionItem from, Func<string, Func<float>> reader)
    {
        needPropertys = from.needPropertys;
        opera = from.opera;
        propertyName = from.propertyName;
        val = from.val;
        left = from.left is null ? null : new(from.left, reader);
        right = from.right is null ? null : new(from.right, reader);
        read = propertyName is null ? null : reader(propertyName);
    }

    NFExpressionItem(float number) => (val, needPropertys) = (number, []);

    NFExpressionItem(string name) => (propertyName, needPropertys) = (name, [name]);

    NFExpressionItem(NFExpressionItem left, NFOperator opera, NFExpressionItem right)
    {
        this.left = left;
        this.opera = opera;
        this.right = right;
        needPropertys = [.. left.needPropertys.Union(right.needPropertys)];
    }

    /// <summary>Empties the parse cache; called after a fight.</summary>
    public static void ClearDic() => cacheDic.Clear();

    /// <summary>Returns the cached, unbound expression. Throws on a syntax error, naming the faulty part.</summary>
    public static NFExpressionItem Parse(string text)
    {
        if (!cacheDic.TryGetValue(text ?? "", out var known)) cacheDic[text!] = known = Analyse(text);
        return known;
    }

    public float GetResult() => opera switch
    {
        NFOperator.Add => left!.GetResult() + right!.GetResult(),
        NFOperator.Diff => left!.GetResult() - right!.GetResult(),
        NFOperator.Multiply => left!.GetResult() * right!.GetResult(),
        NFOperator.Divide => left!.GetResult() / right!.GetResult(),
        _ => read is null ? val : read(),
    };

    static NFExpressionItem Analyse(string? text)
    {
        text = text?.Trim().DelBrackets();
        var tokens = Split(text ?? "");
        if (tokens is [_])
            return float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? new(number) : new(text!);
        // Split at the last operator of the lowest precedence.
        var at = tokens.FindLastIndex(token => token is "+" or "-");
        if (at < 0) at = tokens.FindLastIndex(token => token is "*" or "/");
        if (at <= 0 || at == tokens.Count - 1) throw new QelException($"错误的表达式:\n{text}\nnull");
        var opera = tokens[at] switch { "+" => NFOperator.Add, "-" => NFOperator.Diff, "*" => NFOperator.Multiply, _ => NFOperator.Divide };
        return new(Analyse(string.Concat(tokens[..at])), opera, Analyse(string.Concat(tokens[(at + 1)..])));
    }

    /// <summary>Tokenizes into operators, parenthesized groups and words. Unmatched parentheses are dropped.</summary>
    static List<string> Split(string text)
    {
        List<string> tokens = [];
        var i = 0;
        while (i < text.Length)
        {
            var end = text[i] is '(' ? EndOfGroup(text, i) : EndOfWord(text, i);
            if (end > i) tokens.Add(text[i..end]);
            i = Math.Max(end, i + 1);
        }
        return tokens;
    }

    static int EndOfGroup(string text, int from)
    {
        var depth = 0;
        for (var i = from; i < text.Length; i++)
        {
            depth += text[i] switch { '(' => 1, ')' => -1, _ => 0 };
            if (depth == 0) return i + 1;
        }
        return from;
    }

    static int EndOfWord(string text, int from)
    {
        if (text[from] is '+' or '-' or '*' or '/') return from + 1;
        var end = from;
        while (end < text.Length && text[end] is not ('+' or '-' or '*' or '/' or '(' or ')') && !char.IsWhiteSpace(text[end])) end++;
        return end;
    }
}
