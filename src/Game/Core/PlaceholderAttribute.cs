namespace Keepfall.Game;

/// <summary>Marks a class that only holds the place of a later feature, so that nobody takes it for finished.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Interface | AttributeTargets.Enum, Inherited = false)]
public sealed class PlaceholderAttribute(string feature) : Attribute
{
    public string Feature { get; } = feature;
}
