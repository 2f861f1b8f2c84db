namespace Keepfall.Game;

/// <summary>Names of fonts that a template keeps for other components.</summary>
public sealed class ChangeRichLabel : Component
{
    public List<string> fonts = [];
}
