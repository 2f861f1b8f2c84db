namespace Keepfall.Game;

/// <summary>Where the copy of a bundle comes from that the game should use.</summary>
enum BundleSource
{
    Program,

    /// <summary>An earlier start has downloaded it.</summary>
    Device,
    Server,
}
