namespace Keepfall.Game;

/// <summary>What an entry of the profile's first tab tells.</summary>
public enum BaseInfoItemType
{
    当前段位,
    上赛季段位,
    最高段位,
    英雄等级,
    战塔等级,
    英雄,
    皮肤,
    常用英雄,
    当前奖杯,
    最高奖杯,
    胜场,
    总场次,
}
