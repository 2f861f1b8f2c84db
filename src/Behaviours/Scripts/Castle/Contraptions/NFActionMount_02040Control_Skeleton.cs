/*
 * Answers any animation a tree requests with the attack, which covers the flinch.
 */
namespace Keepfall.Game;

/// <summary>The banner.</summary>
public sealed class NFActionMount_02040Control_Skeleton : MachineScript
{
    protected override (int Hit, int Attack, int Death) Tracks => (2, 3, 5);

    protected override bool AttacksOn(string request) => true;
}
