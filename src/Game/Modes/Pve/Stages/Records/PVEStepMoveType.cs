using System.Numerics;

namespace Keepfall.Game;

/// <summary>How the scenery moves as a step begins. The last parameter names the group of the scenery.</summary>
public enum PVEStepMoveType
{
    [PVEJudgeType("不移动")] None,
    [PVEJudgeType("X平移偏移距离{1},速度{2},切场景ID{3}", typeof(float), typeof(float), typeof(string))] Translation,
    [PVEJudgeType("怪物{1}死亡后跳跃到坐骑{2}上,骑乘位置{3},速度{4},切场景ID{5}",
        typeof(string), typeof(string), typeof(Vector2), typeof(float), typeof(string))]
    JumpToMount,
    [PVEJudgeType("追迹时间{1},从坐骑{2}跃下,跃下位置{3},跃完后整体移动距离{4},切场景ID{5}",
        typeof(float), typeof(string), typeof(Vector2), typeof(float), typeof(string))]
    MountStop,
    [PVEJudgeType("屏幕跟随英雄,英雄移动范围{1},跟随速度{2},场景范围组{3},切场景ID{4}", typeof(Area), typeof(float), typeof(List<Area>), typeof(string))]
    FollowUnit,
}
