namespace Keepfall.Game;

/// <summary>The values that a script reads from its unit. The content build refuses a unit whose row and collecters lack one.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class NeedsAttribute(params string[] keys) : Attribute
{
    public IReadOnlyList<string> Keys => keys;
}
