namespace Keepfall.Game;

/// <summary>The items that stand for the player's counters.</summary>
public sealed partial class ZUserData
{
    static readonly Dictionary<UserDataFieldType, int> fieldItems = new()
    {
        [UserDataFieldType.钻石] = 1000200,
        [UserDataFieldType.点券] = 1000000,
        [UserDataFieldType.金币] = 1000100,
        [UserDataFieldType.英雄碎片] = 1000700,
        [UserDataFieldType.特殊英雄碎片] = 1000800,
        [UserDataFieldType.皮肤碎片] = 1000900,
        [UserDataFieldType.英雄经验] = 1000160,
        [UserDataFieldType.战令奖章] = 1000350,
        [UserDataFieldType.大地图体力] = 1000511,
        [UserDataFieldType.金币技能寻宝券] = 1005003,
        [UserDataFieldType.钻石技能寻宝券] = 1005004,
        [UserDataFieldType.金币组件寻宝券] = 1005001,
        [UserDataFieldType.钻石组件寻宝券] = 1005002,
    };

    /// <summary>0 for what is no item.</summary>
    public static int GetUserFieldToolId(UserDataFieldType field) => fieldItems.GetValueOrDefault(field);

    /// <summary>Offers ways to get so many more.</summary>
    public static void OpenUserFieldNeedDialog(UserDataFieldType field, int needCount)
    {
        if (field == UserDataFieldType.大地图体力) ZUITool.instance?.SkipWidget(SystemType.体力购买);
        else ZUITool.instance?.OpenNeedItemDialog(GetUserFieldToolId(field), needCount);
    }
}
