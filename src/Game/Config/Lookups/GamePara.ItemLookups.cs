using System.Collections;

namespace Keepfall.Game;

/// <summary>Items and rewards, and the names of camps and guild positions.</summary>
public static partial class GamePara
{
    public static Hashtable GetItemConf(int id) => toolConfig.GetValueOrDefault(id) ?? throw new KeyNotFoundException("不存在的道具id:" + id);

    public static string GetToolName(int toolId) => toolConfig.GetValueOrDefault(toolId).GetVal("name", "");

    /// <summary>The name of an item's picture.</summary>
    public static string GetToolIcon(int toolId) => toolConfig.GetValueOrDefault(toolId).GetVal<string>("icon") is { Length: > 0 } icon ? icon : "默认";

    /// <summary>Reads rewards such as 1000100,50|0,1,3: an item and its count, or the third number's kind of chest for the player's rank.</summary>
    public static List<Prize> GetAwardList(string? awardString) =>
    [
        .. from numbers in ZMethodTool.SplitEntries(awardString)
           select new Prize(numbers is [_, _, var box] ? GetCurrentDanBoxToolId(box) : numbers[0], numbers[1]),
    ];

    /// <summary>The rewards of a challenge level given as 0 and a row of challenge_reward, such as 0,12.</summary>
    public static string? GetZeroPrize(string reward) => smallLevelPrizeConfig[ZMethodTool.Split(reward, ',', 0)[1]].GetVal<string>("slot1");

    public static string GetCampName(string s) => s switch
    {
        "left" => "机械",
        "right" => "元素",
        _ => "",
    };

    public static string GetUnionPosName(int position) => position switch
    {
        0 => "首领",
        1 => "官员",
        _ => "成员",
    };
}
