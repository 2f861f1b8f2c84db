/*
 * Hands the world a snapshot of the game's static fields for its resets.
 */
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Tests;

public abstract partial class WorldTest
{
    static partial void KeepGame() => World.OnReset(StaticFields.Snapshot(GameCode.Assemblies));
}
