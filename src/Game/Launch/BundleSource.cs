namespace Keepfall.Game;

/// <summary>Which copy of a bundle the game uses.</summary>
enum BundleSource
{
    Program,

    /// <summary>An earlier start has downloaded it.</summary>
    Device,
    Server,
}
