namespace Keepfall.Game;

public sealed class NFCL_CustomEffect : ConfiguredValue<FightEffect?>;
