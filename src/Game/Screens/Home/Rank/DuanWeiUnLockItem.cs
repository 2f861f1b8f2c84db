namespace Keepfall.Game;

/// <summary>A card that a tier unlocks, for templates that tell it from other cards.</summary>
public sealed class DuanWeiUnLockItem : UnlockAwardItem;
