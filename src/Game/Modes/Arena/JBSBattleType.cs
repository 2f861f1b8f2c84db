namespace Keepfall.Game;

/// <summary>The format of a tournament. The numbers 9 to 18 are reserved.</summary>
public enum JBSBattleType
{
    正常战斗 = 1,
    双倍回费,
    双倍CD,
    禁用英雄,
    禁用技能,
    随机炸弹,
    浮空术大作战,
    可用特殊英雄,
}
