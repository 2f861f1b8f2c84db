namespace Keepfall.Game;

/// <summary>A parameter that names a value of the tree or its unit. Where both stand in one file, they are checked to be of the same kind.</summary>
/// <param name="writes">Sets the value; else it is read.</param>
public abstract class NFValueNameAttribute(Type kind, bool writes) : NFParamAttribute
{
    public readonly Type Kind = kind;
    public readonly bool Writes = writes;
}
