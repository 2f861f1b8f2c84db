namespace Keepfall.Game;

/// <summary>Alias of <see cref="NFCL_GetSelfUnit"/>.</summary>
public sealed class NFCL_GetUnit : NFCL_GetSelfUnit;
