namespace Keepfall.Game;

/// <summary>
/// Explains a value of a stage's records. The marks {1}, {2} ... in its text stand for the parameters, which the record keeps as texts beside the value.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public abstract class CaptionAttribute(string text, Type[] types) : Attribute
{
    /// <summary>The types of the parameters, in the order of the marks.</summary>
    public IReadOnlyList<Type> Types => types;

    protected string Text => text;
}
