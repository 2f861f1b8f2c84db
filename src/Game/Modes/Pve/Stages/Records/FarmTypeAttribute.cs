namespace Keepfall.Game;

/// <summary>Explains how a stage brings its enemies.</summary>
public sealed class FarmTypeAttribute(string name, params Type[] types) : CaptionAttribute(name, types)
{
    public string Name => Text;
}
