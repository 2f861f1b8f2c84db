namespace Keepfall.Game;

/// <summary>Marks a public field as a parameter that definitions may set by its name.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class NFParamAttribute(string? show = null, NFIDType idType = NFIDType.None, Type? type = null) : Attribute
{
    /// <summary>Display name for editors.</summary>
    public readonly string? show = show;

    /// <summary>The kind of asset, if the parameter holds an id.</summary>
    public readonly NFIDType idType = idType;

    public readonly Type? type = type;

    /// <summary>The definition must set this parameter.</summary>
    public bool Needed { get; init; }

    public NFParamAttribute(NFIDType idType) : this(null, idType) { }
}
