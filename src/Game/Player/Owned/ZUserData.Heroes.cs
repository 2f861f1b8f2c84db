/*
 * Joins the configuration tables of heroes and skins with the server's replies, and answers from
 * the result what the player owns, wears and can pay for. FlushAllRoles and FlushAllSkins load the
 * lists, _SetRoleData and _SetSkinData build them, and the getters read them. Until the first load
 * the lists are null, which several of the checks treat as "no". The requests further down change
 * the grade or the counters locally once the server has agreed. The grade also feeds the power and
 * the limits on skills.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Heroes and their skins. The records are copies of table rows with "is_unlock" and, for a hero, the worn "skin".</summary>
public sealed partial class ZUserData
{
    /// <summary>Heroes that are only listed if the player owns them.</summary>
    static readonly int[] hiddenHeroes = [100003, 100004];

    List<Hashtable>? _roles, _skinsData;

    /// <summary>The grade that all heroes share.</summary>
    public int heroGrade;

    /// <summary>
    /// Both counters come from the number of owned records in the reply, not from the lists, which
    /// also hold locked rows. HeroDebrisUnlock counts them up without a reload.
    /// </summary>
    public int heroCount { get; private set; }
    public int skinCount { get; private set; }

    /// <summary>
    /// Each mode keeps its own played hero, so GetPlayedHero and SetPlayedHero depend on the mode
    /// at the moment of the call.
    /// </summary>
    static UserDataFieldType PlayedHeroField => InTournament ? UserDataFieldType.锦标赛出战英雄 : UserDataFieldType.标准出战英雄;

    /// <summary>In the tournament everyone has the same grade.</summary>
    public int GetHeroGrade() => InTournament ? GamePara.championshipsHeroGrade : heroGrade;

    public int GetPlayedHero() => GetUserField(PlayedHeroField);

    public void SetPlayedHero(int heroId) => SetUserField(PlayedHeroField, heroId);

    public bool HeroIsPlayed(int heroId) => GetPlayedHero() == heroId;

    public List<Hashtable>? GetAllRoles(bool canNull = false) => Fetched(_roles, canNull, "未获取 roles");

    public List<Hashtable>? GetRolesData() => _roles;

    /// <summary>
    /// Null also for a hidden hero that the player doesn't own, because HiddenRole has removed the
    /// row.
    /// </summary>
    public Hashtable? GetRole(int roleId) => GetAllRoles()!.GetData(roleId, "id");

    public int GetHeroCount() => heroCount;

    public List<int> GetHaveHeroIds() => [.. GetAllRoles()!.Where(IsOwned).Select(static hero => hero.GetVal("id", 0))];

    /// <summary>The skin that a hero wears: the default skin while the heroes aren't loaded, 0 for an unknown hero.</summary>
    public int GetHeroWearSkin(int heroId) => _roles is null ? GamePara.GetHeroDefualtSkin(heroId).GetVal("id", 0) : GetRole(heroId).GetVal("skin", 0);

    public QelRequest FlushAllRoles(Action? callback = null) => Load("GetAllRoles", _SetRoleData, callback);

    public void _SetRoleData(object? reply)
    {
        var owned = Rows(reply);
        // Must come before the assignments: owned[0] is read below, and after this exception the
        // previous list and grade are still in place.
        if (owned.Count == 0) throw new InvalidDataException("every player has a hero");
        _roles = HiddenRole(GamePara.GetHeroConfig().ConvertAll(row =>
        {
            var id = row.GetVal("id", 0);
            var record = owned.GetData(id, "roleid");
            // The default skin is for heroes without a record. A record that lacks "skin" gives 0,
            // because ?? replaces only null.
            var skin = record?.GetVal("skin", 0) ?? GamePara.GetHeroDefualtSkin(id).GetVal("id", 0);
            // Copies the row, so that the added keys don't end up in the shared configuration
            // table.
            return new Hashtable(row)
            {
                ["is_unlock"] = record is not null, ["skin"] = skin, ["total_battle"] = record.GetVal("total_battle", 0), ["win"] = record.GetVal("win", 0),
            };
        }));
        heroGrade = owned[0].GetVal("level", 0);
        heroCount = owned.Count;
        JRedPointTools.CheckModuleRedPoint(RedPointModuleType.英雄界面红点);
    }

    public List<Hashtable>? GetSkinsData(bool canNull = false) => _skinsData;

    public Hashtable? GetSkinData(int skinId) => _skinsData?.GetData(skinId, "id");

    public QelRequest FlushAllSkins(Action? action = null) => Load("GetAllRoleskin", _SetSkinData, action);

    public void _SetSkinData(object? data)
    {
        // skinCount can be lower than the number of unlocked rows: a default skin counts as
        // unlocked below even if the reply doesn't have it.
        var owned = ById(data, "skin");
        skinCount = owned.Count;
        _skinsData = GamePara.GetHeroSkinConfig()
            .ConvertAll(row => new Hashtable(row) { ["is_unlock"] = owned.ContainsKey(row.GetVal("id", 0)) || row.GetVal("defaultskin", 0) == 1 });
    }

    /// <summary>
    /// Types without a case, 空 among them, end up as 金币. Exclude 空 before the call, as
    /// HeroCanUnlock does.
    /// </summary>
    public static UserDataFieldType HeroUnlockTypeToFieldType(HeroStateBut.UnlockType unlockType) => unlockType switch
    {
        HeroStateBut.UnlockType.钻石 => UserDataFieldType.钻石,
        HeroStateBut.UnlockType.英雄碎片 => UserDataFieldType.英雄碎片,
        HeroStateBut.UnlockType.点券 => UserDataFieldType.点券,
        HeroStateBut.UnlockType.特殊英雄碎片 => UserDataFieldType.特殊英雄碎片,
        HeroStateBut.UnlockType.皮肤碎片 => UserDataFieldType.皮肤碎片,
        _ => UserDataFieldType.金币,
    };

    /// <summary>The price of one of two ways to unlock a hero. The type is 空 if there is no such way.</summary>
    /// <param name="funcIndex">0 or 1.</param>
    public (HeroStateBut.UnlockType unlockType, int needCount) GetHeroUnlockTypeAndNeedCount(int heroId, int funcIndex)
    {
        // Ways are separated by "|", type and price by a comma. With "1,200|4,50", funcIndex 1
        // takes "4,50" and returns type 4 and price 50. A part with fewer than two numbers gives
        // the default, with price 0.
        var way = GetRole(heroId).GetVal("unlock_type_num", "").Split('|').ElementAtOrDefault(funcIndex);
        return ZMethodTool.Split(way, ',', 0) is [var type, var count, ..] ? ((HeroStateBut.UnlockType)type, count) : default;
    }

    /// <summary>Whether the player can pay that price.</summary>
    public bool HeroCanUnlock(int heroId, int funcIndex) =>
        GetHeroUnlockTypeAndNeedCount(heroId, funcIndex) is (not HeroStateBut.UnlockType.空 and var type, var count)
        && UserFieldEnough(HeroUnlockTypeToFieldType(type), count);

    /// <summary>
    /// One affordable way is enough. An unknown hero isn't owned but has no way either, so the
    /// result is false.
    /// </summary>
    public bool HeroCanUnlock(int heroId) => !IsOwned(GetRole(heroId)) && (HeroCanUnlock(heroId, 0) || HeroCanUnlock(heroId, 1));

    /// <summary>
    /// Needs both experience and fragments. The earlier conditions keep the price lookups from
    /// running before the data is loaded or at the highest grade.
    /// </summary>
    public bool HeroCanUpGrade() => _roles is not null && userInfo is not null && heroGrade < GamePara.heroMaxGrade
        && UserFieldEnough(UserDataFieldType.英雄经验, GamePara.GetHeroUpGradeNeedExp(heroGrade))
        && UserFieldEnough(UserDataFieldType.英雄碎片, GamePara.GetHeroUpGradeNeedDebris(heroGrade));

    /// <summary>
    /// Without the test for a price above 0, a skin that has no fragment price would look
    /// affordable to everyone.
    /// </summary>
    public bool SkinCanDebrisUnlock(int skinId) =>
        GetSkinData(skinId) is { } skin && !IsOwned(skin) && skin.GetVal("unlock_part", 0) is > 0 and var price
        && UserFieldEnough(UserDataFieldType.皮肤碎片, price);

    public QelRequest HeroDebrisUnlock(int heroId, HeroStateBut.UnlockType unlockType, Action? action = null) =>
        Send("MakeRoleWithFragments", [heroId, (int)unlockType], action, _ =>
        {
            // A new hero adds one to both counters. The "is_unlock" values in the lists aren't
            // touched here.
            heroCount++;
            skinCount++;
        });

    /// <summary>Changes the played hero on the server.</summary>
    /// <param name="action">Must call <see cref="SetPlayedHero"/>.</param>
    public QelRequest ChangeNowFormation(int hero_id, Action? action = null) =>
        Send("ChangeNowFormation", [hero_id, (int)GamePara.widgetEntranceType], action + _CheckSkillRedPoint);

    /// <summary>Raises the grade.</summary>
    /// <param name="action">Must subtract the price from the counters.</param>
    public QelRequest UpdateRoleLevel(int hero_id, Action? action = null) => Masked(Send("UpdateRoleLevel", [hero_id], () =>
    {
        // Goes up first, so that the callback and the refreshes after it see the new grade. The
        // shop is reloaded only if that grade is among the values of shopLimitByRank.
        heroGrade++;
        action?.Invoke();
        _UpdateFundData();
        if (GamePara.shopLimitByRank.ContainsValue(heroGrade)) FlushShopAllFormations();
        FlushTasksOfSystems();
        _CheckSkillRedPoint();
    }));

    /// <summary>Raises the grade and reloads the user record and the skills.</summary>
    public QelRequest UpdateRoleLv(int roleId, Action? callback, Action? error = null) => WhenFailed(Send("UpdateRoleLevel", [roleId], () =>
    {
        // Counted here because FlushMargeInfos doesn't load the grade, yet GetUserMargeInfo grants
        // exclusive skills by it. The callback is handed to FlushUserInfo, and the skills start
        // loading without waiting for it.
        heroGrade++;
        FlushUserInfo(callback);
        FlushMargeInfos();
    }), error);

    public QelRequest UpdateRoleSkin(int heroId, int skinId, Action? action = null) => Send("UpdateRoleSkin", [heroId, skinId], action);

    public QelRequest SkinDebrisUnlock(int skinid, Action? action = null) => Send("make_role_skin_fragments", [skinid], action);

    public QelRequest CheckUserRoles(string heros, Action? callback = null) => Masked(Send("CheckUserRoles", [heros], callback));

    /// <summary>
    /// A null record counts as not owned, so results of GetRole can be passed on unchecked.
    /// </summary>
    static bool IsOwned(Hashtable? record) => record.GetVal("is_unlock", false);

    /// <summary>
    /// Needs "is_unlock", so it must run on the finished records and not on the table rows.
    /// </summary>
    static List<Hashtable> HiddenRole(List<Hashtable> roles) => roles.FindAll(static hero => IsOwned(hero) || !hiddenHeroes.Contains(hero.GetVal("id", 0)));
}
