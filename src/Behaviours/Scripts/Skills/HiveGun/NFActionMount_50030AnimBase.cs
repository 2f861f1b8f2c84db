/*
 * Turns the tree notices "startAttack" and "endAttack" into calls of two hooks that subclasses
 * animate, and ignores them once the unit's life is over.
 */
namespace Keepfall.Game;

/// <summary>The hive gun's entrance, bursts and death.</summary>
public abstract class NFActionMount_50030AnimBase : UnitScript<NFServant>
{
    protected override void Notice(string name, NFActionTree tree)
    {
        if (!Life.Alive) return;
        if (name == "startAttack") StartAttack();
        else if (name == "endAttack") EndAttack();
    }

    protected abstract void StartAttack();

    protected abstract void EndAttack();
}
