namespace Keepfall.Game;

/// <summary>A jump's target with its parameters.</summary>
[Authored]
public sealed class SkipInfo
{
    public SystemType systemType;
    public string[] parameters = [];

    public void Deconstruct(out SystemType system, out string[] given) => (system, given) = (systemType, parameters);
}
