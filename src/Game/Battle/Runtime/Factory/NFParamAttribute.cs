namespace Keepfall.Game;

/// <summary>Marks a public field as a parameter that definitions may set by its name.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class NFParamAttribute : Attribute
{
    /// <summary>The definition must set this parameter.</summary>
    public bool Needed { get; init; }
}
