using System.Collections;

namespace Keepfall.Game;

/// <summary>The seasons of the ranks and of the battle pass.</summary>
public static partial class GamePara
{
    /// <summary>The last level of this season's battle pass, and the medals that it takes to get there.</summary>
    public static int missionWarMedalMaxLevel;
    public static int missionWarMedalMaxCount;

    public static Hashtable? GetCurrentSeason() => RANK_SEASON_CONFIGS.Values.FirstOrDefault(IsOn);

    /// <summary>The number in the name of the season, such as S12赛季.</summary>
    public static int GetCurrentSeasonNum() => GetCurrentSeason() is { } season ? int.Parse(season.GetVal("name", "")[1..^2]) : 1;

    public static Hashtable GetSeasonData(int id) => RANK_SEASON_CONFIGS[id];

    /// <summary>The seasons before this one.</summary>
    public static List<Hashtable> GetSeasonDataOldAll()
    {
        var current = GetCurrentSeason().GetVal("id", 0);
        return RANK_SEASON_CONFIGS.Values.Where(season => season.GetVal("id", 0) < current).ToList();
    }

    public static int GetHalloOfFameStartSeason() => ZUserData.instance?.isNewUser == true ? newUserHallOfFameSeason : HALLO_OF_FAME_START_SEASON;

    /// <summary>The hall of fame shows finished seasons.</summary>
    public static bool HalloOfFameIsStart() => GetCurrentSeasonNum() - 1 >= GetHalloOfFameStartSeason();

    public static Hashtable? GetWarMakeCurrentSeason() => WAR_MAKE_SEASON_CONFIGS.Values.FirstOrDefault(IsOn);

    public static int GetCurrentWarMakeSeasonNum() => GetWarMakeCurrentSeason().GetVal("id", 1);

    /// <summary>The prizes of a battle-pass level; season -1 is the present one.</summary>
    public static Hashtable? GetWarAwardConfig(int level, int season) => WarAwards(season).With("level", level).FirstOrDefault();

    /// <summary>The last level of a battle pass; 0 when there is none.</summary>
    public static int GetWarAwardMaxLevelBySeason(int season) => WarAwards(season).Select(Level).DefaultIfEmpty().Max();

    public static void FlushMissionWarMedal()
    {
        missionWarMedalMaxLevel = GetWarAwardMaxLevelBySeason(-1);
        missionWarMedalMaxCount = missionWarMedalMaxLevel * missionWarMedalMax;
    }

    /// <summary>The levels of a battle pass; season -1 is the present one.</summary>
    public static IEnumerable<Hashtable> WarAwards(int season) => warMakeLevels[season == -1 ? GetCurrentWarMakeSeasonNum() : season];

    static bool IsOn(Hashtable season)
    {
        var now = GetServerTime();
        return season.GetVal<DateTime>("season_start") <= now && now < SeasonTurn.EndOf(season);
    }
}
