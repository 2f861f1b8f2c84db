namespace Keepfall.Game;

/// <summary>Marks a public field as a parameter that definitions may set by its name.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class NFParamAttribute(string? show = null, NFIDType idType = NFIDType.None, Type? type = null) : Attribute
{
    /// <summary>What editors call it.</summary>
    public readonly string? show = show;

    /// <summary>Of what it holds the id.</summary>
    public readonly NFIDType idType = idType;

    public readonly Type? type = type;

    /// <summary>Its object can't do without it.</summary>
    public bool Needed { get; init; }

    public NFParamAttribute(NFIDType idType) : this(null, idType) { }
}
