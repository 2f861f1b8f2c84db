namespace Keepfall.Game;

/// <summary>Whether energy is gained or lost.</summary>
public enum EnergyType
{
    None,
    Add,
    Diff,
}
