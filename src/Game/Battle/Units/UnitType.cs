namespace Keepfall.Game;

/// <summary>What kind of target a unit is.</summary>
public enum UnitType
{
    未定义,
    移动进攻单位,
    原地进攻单位,
    英雄,
    非弹幕投掷物,
    弹幕投掷物,
    移动辅助单位,
    原地辅助单位,
    移动防御单位,
    原地防御单位,
    不能被瞄准,
}
