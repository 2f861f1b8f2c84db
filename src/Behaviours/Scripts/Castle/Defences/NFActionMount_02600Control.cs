/*
 * Plays the attack when a tree sends the notice "attack".
 */
namespace Keepfall.Game;

/// <summary>The bell.</summary>
public sealed class NFActionMount_02600Control : MachineScript
{
    protected override string AttackNotice => "attack";
}
