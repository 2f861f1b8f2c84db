namespace Keepfall.LocalServer;

/// <summary>A guild as its founders made it.</summary>
sealed record Guild(int Id, string Name, Admission Admission, string Declaration, (string Name, int Points)[] Founders)
{
    public const int Level = 1;

    static readonly Guild[] all =
    [
        new(1, "晨风公国", Admission.AtOnce, "一起垒砖，一起守城。", [("云朵将军", 860), ("石榴骑士", 640), ("橡果园丁", 210)]),
        new(2, "银叶公国", Admission.Reviewed, "先交朋友，再上战场。", [("银叶城主", 1240), ("月光法师", 980)]),
        new(3, "铁匠公国", Admission.Closed, "人手已够，感谢关注。", [("铁匠队长", 2100), ("星火工匠", 1730)]),
    ];

    public static Guild Get(int id) => Array.Find(all, guild => guild.Id == id) ?? throw new RefusedException("没有这个公国");
}
