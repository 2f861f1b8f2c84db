using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// Two values are equal. Each is a number, a bool, a collecter's name or else a literal string. &lt;NULL&gt; means null; &lt;COUNT&gt; tests that the
/// other value is a non-empty collection.
/// </summary>
public sealed class NFCD_Equal : NFCondition
{
    const string NULL = "<NULL>", COUNT = "<COUNT>";

    [NFParam] public string? val1, val2;

    Operand one, two;

    public override void Init(NFUnit unit, NFActionTree tree, NFClassInfo info)
    {
        base.Init(unit, tree, info);
        (one, two) = (one.In(tree, val1), two.In(tree, val2));
    }

    public override bool GetResult()
    {
        // Fast paths that avoid boxing.
        if (Both<int>()) return one.Get<int>() == two.Get<int>();
        if (Both<float>()) return one.Get<float>() == two.Get<float>();
        if (Both<bool>()) return one.Get<bool>() == two.Get<bool>();
        if (Both<TeamType>()) return one.Get<TeamType>() == two.Get<TeamType>();
        return one.IsCount ? HasAny(two.Value) : two.IsCount ? HasAny(one.Value) : AreEqual(one.Value, two.Value);
    }

    bool Both<T>() => one.Is<T>() && two.Is<T>();

    static bool HasAny(object? value) => value is ICollection { Count: > 0 };

    static bool AreEqual(object? a, object? b)
    {
        if (a is null || b is null) return (a ?? b) is null or FightEffect { effectActive: false };
        return a is Enum || b is Enum ? a.ToString() == b.ToString() : a.Equals(b);
    }

    /// <param name="Literal">The text parsed as a constant.</param>
    readonly record struct Operand(string? Text, object? Literal, NFCollecterBase? Collecter)
    {
        public bool IsCount => Collecter is null && COUNT.Equals(Text, StringComparison.OrdinalIgnoreCase);

        /// <summary>A destroyed object counts as null.</summary>
        public object? Value
        {
            get
            {
                var value = Collecter is null ? Literal : Collecter.GetObjVal(noSec: false);
                return value is EngineObject { Destroyed: true } ? null : value;
            }
        }

        public bool Is<T>() => Collecter is null ? Literal is T : Collecter is NFCollecter<T>;

        public T Get<T>() => Collecter is NFCollecter<T> value ? value.GetVal() : (T)Literal!;

        /// <summary>Binds the operand to a tree. A pooled condition reuses the parsed literal.</summary>
        public Operand In(NFActionTree tree, string? text)
        {
            var literal = Text == text && text is not null ? Literal : Read(text);
            return new(text, literal, literal is string name ? tree.GetCollecter(name) : null);
        }

        static object? Read(string? text) => text.IsNullOrEmpty() || NULL.Equals(text, StringComparison.OrdinalIgnoreCase) ? null
            : ValueConversion.TryConvert<int>(text, out var whole) ? whole
            : ValueConversion.TryConvert<float>(text, out var number) ? number
            : ValueConversion.TryConvert<bool>(text, out var flag) ? flag
            : text;
    }
}
