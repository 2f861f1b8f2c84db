using System.Collections;

namespace Keepfall.Game;

/// <summary>How far the player has come.</summary>
public sealed partial class ZUserData
{
    /// <summary>The grade that all heroes share.</summary>
    public int heroGrade;

    /// <summary>The last day of the seven-day tasks that is unlocked; 8 when they are over.</summary>
    public int currentUnlockSevenDayTaskDay;

    /// <summary>When the championship is held and by what rules.</summary>
    public Hashtable? TrophyConfig;

    /// <summary>Exploration: stamina, and the furthest place. Null while it is fetched.</summary>
    public Hashtable? exploreTiLi;

    /// <summary>The big map: stamina, and the marks with which castles are attacked.</summary>
    public int bigMap_PhysicalPower;
    public int bigMap_gcl;

    /// <summary>The buildings of the main screen; "build_type" is a <see cref="MainSystemType"/>.</summary>
    public readonly List<Hashtable> targetSystemDatas = [];

    /// <summary>Points for today's tasks.</summary>
    public int dailyActivation;

    /// <summary>The treasure hunts by their number.</summary>
    public readonly Dictionary<int, CollectPrizeData> collectPrizeDatas = [];

    /// <summary>The account is of the time since new players have ranking lists of their own.</summary>
    public bool isNewUser => userInfo.GetVal<DateTime>("createtime") >= GamePara.newUserCreateTime;

    /// <summary>In the championship everyone has the same grade.</summary>
    public int GetHeroGrade() => GamePara.widgetEntranceType == WidgetEntranceType.锦标赛 ? GamePara.championshipsHeroGrade : heroGrade;

    public int GetMaxWeiWang() => Math.Max(GetUserField(UserDataFieldType.最大威望), GetUserField(UserDataFieldType.当前威望));

    public Hashtable? GetTargetSystemDataByType(MainSystemType building) => targetSystemDatas.GetData((int)building, "build_type");

    public int GetUserField(UserDataFieldType field) => field switch
    {
        UserDataFieldType.最大威望 => GetUser().GetVal("maxweiwang", 0),
        UserDataFieldType.当前威望 => GetUser().GetVal("weiwang", 0),
        UserDataFieldType.当前段位 => GamePara.GetDuanWeitbConfig(GetUserField(UserDataFieldType.当前威望)).GetVal("id", 0),
        _ when MoneyKey(field) is { } key => GetUser().GetVal(key, 0),
        UserDataFieldType.总战令奖章 => warMakeProgress + warMakeLevel * GamePara.missionWarMedalMax + warMakeCoinAward,
        UserDataFieldType.大地图体力 => exploreTiLi.GetVal("tili", 0),
        UserDataFieldType.日常任务活跃度 => dailyActivation,
        _ => 0,
    };

    /// <summary>Raises one of the player's currencies until the server tells of it.</summary>
    public void AddUserField(UserDataFieldType field, int count)
    {
        if (MoneyKey(field) is not { } key) return;
        GetUser()[key] = Math.Max(0, GetUserField(field) + count);
        ZUITool.FlushAnyoneCoinAndGem();
    }

    public void SubUserField(UserDataFieldType field, int count) => AddUserField(field, -count);

    public Hashtable GetExploreTiLiData() =>
        exploreTiLi ?? throw new InvalidOperationException("不可以在数据刷新前或数据刷新的时候调用,需要调用的话可以用协程等GetExploreTiLi方法走完再调用该方法");

    static string? MoneyKey(UserDataFieldType field) => field switch
    {
        UserDataFieldType.金币 => "coin",
        UserDataFieldType.钻石 => "gem",
        UserDataFieldType.点券 => "rmb_ticket",
        _ => null,
    };
}
