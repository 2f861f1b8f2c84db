/*
 * Plays the attack when a tree sends the notice "attack".
 */
namespace Keepfall.Game;

/// <summary>The war drum.</summary>
public sealed class NFActionMount_02170Servant : MachineScript
{
    protected override string AttackNotice => "attack";
}
