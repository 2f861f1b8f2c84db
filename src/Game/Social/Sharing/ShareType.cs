namespace Keepfall.Game;

/// <summary>What a share panel shows to others.</summary>
public enum ShareType
{
    个人详情分享,
    英雄界面分享,
    战塔界面分享,
}
