namespace Keepfall.Game;

/// <summary>Whether energy is won or lost.</summary>
public enum EnergyType
{
    None,
    Add,
    Diff,
}
