namespace Keepfall.Game;

/// <summary>
/// A parameter that names a value of the tree or its unit. When both are defined in one file, the content build checks that their types match.
/// </summary>
/// <param name="writes">True if the value is written, false if it is read.</param>
public abstract class NFValueNameAttribute(Type kind, bool writes) : NFParamAttribute
{
    public readonly Type Kind = kind;
    public readonly bool Writes = writes;
}
