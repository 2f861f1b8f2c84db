namespace Keepfall.Game;

/// <summary>The format of a tournament. The reserved ones (预留玩法) have no rules yet.</summary>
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
    预留玩法1,
    预留玩法2,
    预留玩法3,
    预留玩法4,
    预留玩法5,
    预留玩法6,
    预留玩法7,
    预留玩法8,
    预留玩法9,
    预留玩法10,
}
