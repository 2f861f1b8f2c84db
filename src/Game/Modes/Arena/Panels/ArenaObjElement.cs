namespace Keepfall.Game;

/// <summary>A part of the arena ring's template.</summary>
public abstract class ArenaObjElement : Component
{
    protected ArenaMatchWidget arenaMatchWidget => field ??= Object.FindAbove<ArenaMatchWidget>()!;
}
