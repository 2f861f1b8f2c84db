using System.Globalization;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text;

namespace DOzazuDezuded;

/// <summary>
/// An enumeration whose values are objects. A kind declares them as public static readonly fields, each the <see cref="Convert(T)"/> of its plain value;
/// other plain values become values without a name when they are first converted.
/// </summary>
/// <typeparam name="T">The plain value.</typeparam>
/// <typeparam name="TDerived">The kind itself.</typeparam>
public abstract class RichEnum<T, TDerived> : RichEnum, IEquatable<TDerived>, IComparable<TDerived>, IComparable, IComparer<TDerived>, ISerializeable
    where T : struct, IEquatable<T>, IComparable<T>, ISpanParsable<T>
    where TDerived : RichEnum<T, TDerived>
{
    const string NoName = "_Default";

    static readonly SortedDictionary<T, TDerived> _values = [];
    static bool _isInit;

    string? _name;
    DescriptionAttribute? _descriptionAttribute;

    /// <summary>Registers nothing.</summary>
    protected RichEnum()
    {
    }

    /// <summary>The last one made for a plain value is the one that stands for it.</summary>
    protected RichEnum(T value)
    {
        Value = value;
        _values[value] = (TDerived)this;
    }

    public T Value { get; }

    public string Name
    {
        get
        {
            CollectNames();
            return _name ?? NoName;
        }
    }

    public string? Description
    {
        get
        {
            CollectNames();
            return _descriptionAttribute?.Description ?? _name;
        }
    }

    public static TDerived[] Values
    {
        get
        {
            CollectNames();
            return [.. _values.Values];
        }
    }

    public static implicit operator T(RichEnum<T, TDerived> value) => value.Value;

    public static TDerived Convert(T value) => TryConvert(value, out var known)
        ? known
        : (TDerived)Activator.CreateInstance(typeof(TDerived), BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, null, [value], null)!;

    public static TDerived? Convert(string name) => Find(name, StringComparison.Ordinal);

    /// <summary>Ignores the letters' case.</summary>
    public static TDerived? Parse(string name) => Find(name, StringComparison.OrdinalIgnoreCase);

    public static bool TryConvert(T value, out TDerived result)
    {
        Declare();
        return _values.TryGetValue(value, out result!);
    }

    public override object GetData() => Value;

    public override string GetTitle() => Name;

    public override RichEnum[] GetValues() => [.. _values.Values];

    public override string ToString() => Name;

    public bool Equals(TDerived? other) => other is not null && Value.Equals(other.Value);

    public override bool Equals(object? other) => other is T plain ? Value.Equals(plain) : Equals(other as TDerived);

    public override int GetHashCode() => Value.GetHashCode();

    public int CompareTo(TDerived? other) => other is null ? -1 : Value.CompareTo(other.Value);

    public int CompareTo(object? other) => other is T plain ? Value.CompareTo(plain) : CompareTo(other as TDerived);

    public int Compare(TDerived? x, TDerived? y) => x is null ? -1 : y is null ? 1 : x.CompareTo(y);

    public byte[] _Serialize(TypeIds ids) => Encoding.UTF8.GetBytes(string.Create(CultureInfo.InvariantCulture, $"{Value}"));

    /// <returns>The registered value, not this one.</returns>
    public object _UnSerialize(byte[] payload, TypesById types) => Convert(T.Parse(Encoding.UTF8.GetString(payload), CultureInfo.InvariantCulture));

    static TDerived _GetDefaultValue() => Convert(default(T));

    static TDerived? Find(string name, StringComparison comparison) => Array.Find(Values, value => value.Name.Equals(name, comparison));

    /// <summary>The kind's declared values register themselves when its fields are first set.</summary>
    static void Declare() => RuntimeHelpers.RunClassConstructor(typeof(TDerived).TypeHandle);

    static void CollectNames()
    {
        if (_isInit) return;
        Declare();
        _isInit = true;
        foreach (var field in typeof(TDerived).GetFields(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly))
        {
            if (field.FieldType != typeof(TDerived) || field.GetValue(null) is not TDerived value) continue;
            value._name = field.Name;
            value._descriptionAttribute = field.GetCustomAttribute<DescriptionAttribute>();
        }
    }
}
