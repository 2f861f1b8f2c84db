namespace Keepfall.Game;

/// <summary>The kinds of login server; the names are those that the content server's files use.</summary>
public enum ServerType
{
    正式服,
    内网服甲,
    内网服乙,
    外网测试服,
    IOS提审服,
    五月测试服,
    性能服,
    预发布服,
}
