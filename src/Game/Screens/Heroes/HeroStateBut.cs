namespace Keepfall.Game;

// PENDING(heroes): the button itself
public sealed class HeroStateBut
{
    /// <summary>What a hero or a skin is paid with.</summary>
    public enum UnlockType { 空, 金币, 钻石, 英雄碎片, 点券, 特殊英雄碎片, 皮肤碎片, 商店数据购买 }
}
