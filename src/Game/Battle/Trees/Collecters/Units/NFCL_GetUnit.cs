namespace Keepfall.Game;

/// <summary>The unit itself, by its other name.</summary>
public sealed class NFCL_GetUnit : NFCL_GetSelfUnit;
