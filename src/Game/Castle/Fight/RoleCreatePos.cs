namespace Keepfall.Game;

/// <summary>Marks where the heroes of a castle map start.</summary>
public sealed class RoleCreatePos : Component;
