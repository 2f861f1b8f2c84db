using DOzazuDezuded;

namespace Keepfall.Game;

/// <summary>The moments at which an arena's panels move. Each has a table in which every panel has its times and ways.</summary>
public sealed class ArenaDynamicEffectType : RichEnum<int, ArenaDynamicEffectType>
{
    public static readonly ArenaDynamicEffectType 进入擂台界面 = Convert(1);
    public static readonly ArenaDynamicEffectType 离开擂台界面 = Convert(2);
    public static readonly ArenaDynamicEffectType 攻擂者战败 = Convert(3);
    public static readonly ArenaDynamicEffectType 攻擂者上擂 = Convert(4);
    public static readonly ArenaDynamicEffectType 擂主上擂 = Convert(5);
    public static readonly ArenaDynamicEffectType 擂主下擂 = Convert(6);
    public static readonly ArenaDynamicEffectType 擂主战败 = Convert(7);

    public ArenaDynamicEffectType() { }

    ArenaDynamicEffectType(int value) : base(value) { }
}
