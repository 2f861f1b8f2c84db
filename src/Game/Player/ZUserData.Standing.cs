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

    /// <summary>The treasure hunts by their number.</summary>
    public readonly Dictionary<int, CollectPrizeData> collectPrizeDatas = [];

    /// <summary>The account is of the time since new players have ranking lists of their own.</summary>
    public bool isNewUser => userInfo.GetVal<DateTime>("createtime") >= GamePara.newUserCreateTime;

    /// <summary>In the championship everyone has the same grade.</summary>
    public int GetHeroGrade() => GamePara.widgetEntranceType == WidgetEntranceType.锦标赛 ? GamePara.championshipsHeroGrade : heroGrade;

    public int GetMaxWeiWang() => Math.Max(GetUserField(UserDataFieldType.最大威望), GetUserField(UserDataFieldType.当前威望));

    public int GetUserField(UserDataFieldType field) => field switch
    {
        UserDataFieldType.最大威望 => GetUser().GetVal("maxweiwang", 0),
        UserDataFieldType.当前威望 => GetUser().GetVal("weiwang", 0),
        UserDataFieldType.当前段位 => GamePara.GetDuanWeitbConfig(GetUserField(UserDataFieldType.当前威望)).GetVal("id", 0),
        _ => 0,
    };

    public Hashtable GetExploreTiLiData() =>
        exploreTiLi ?? throw new InvalidOperationException("不可以在数据刷新前或数据刷新的时候调用,需要调用的话可以用协程等GetExploreTiLi方法走完再调用该方法");
}
