/*
 * Turns each user of the setup record that has a formation into a hero on its team. CreateRoles
 * walks the users: _CreateRole fetches, places and starts the hero, _SetRoleNormalBuff adds the
 * standing buffs, and _SetAiRole prepares a computer player by fight type. The finished hero goes
 * into allRoles and allRoleUserID, which the rest of the fight reads. Setup and mainClientId must
 * be set beforehand, because computer players are started under the main client's id.
 */
using System.Collections;
using System.Numerics;
using static Keepfall.Game.FightDataStruct;
using static Keepfall.Game.GamePara;

namespace Keepfall.Game;

/// <summary>Creates the heroes of the setup record, with their standing buffs and their AI.</summary>
public sealed partial class NFFight
{
    /// <summary>Unit ids count down from these by the user's index.</summary>
    const int FirstRoleId = -300, FirstRoleBuffId = -500, FirstRageBuffId = -600;

    // The tree and the properties of the awakening buff.
    const string AwakeningTree = "血量低于下限时爆气触发", AwakeningDisabled = "禁用觉醒", ArmorBurstAllowed = "可以爆盔神罗天征";

    /// <summary>A big-map defender's cell in its castle.</summary>
    const string RoleAtCastleXY = "roleAtCastleXY";

    /// <summary>
    /// Outside a trophy fight this is false whatever CurrentJBSBattleType holds, and also when
    /// there is no user data.
    /// </summary>
    static bool IsTournament(JBSBattleType battleType) =>
        ZUserData.instance is { fightType: FIGHT_TYPE_TROPHY } player && player.CurrentJBSBattleType == battleType;

    /// <summary>
    /// Does nothing when the buff is null or has no tree of that name.
    /// </summary>
    static void StopAwakeningTree(NFUnit? buff) => buff?.actionTrees.Find(static tree => tree.name == AwakeningTree)?.MyStop();

    static void _SetRoleNormalBuff(NFRole role, UserData user)
    {
        // The user with index 2 gets -502 here and -602 for the rage buff, so ids differ between
        // users as long as their indexes do.
        var id = FirstRoleBuffId - user.index;
        if (IsTournament(JBSBattleType.浮空术大作战)) role.AddStandingBuff("BF_10061", id)?.SetP("interval", 1000f);
        role.AddStandingBuff(NFRole.AwakeningBuffId, id)?.SetP("限定等级", gameConfig.GetVal("awakening_unlock", 0));
        // Under the same id it would get the relayed events of the awakening buff.
        if (CREATE_DEADBALL) role.AddStandingBuff("BF_10062", FirstRageBuffId - user.index);
    }

    static void StartAI(NFRole role, bool isMain) => role.Object.GetOrAdd<NFActionMount_DefaultRoleAI>().MyStart(isMain, role.formation);

    void CreateRoles(FightDataStruct data, int ownUser)
    {
        foreach (var user in data.users.Values)
        {
            // A user without a formation gets no hero but stays in data.users, so later counts
            // over the users still include it.
            if (!data.formations.TryGetValue(user.id, out var formation))
            {
                Log.Info($"UserID:{user.id} 不存在阵容信息");
                continue;
            }
            // Counts the teammates with a smaller index, which closes gaps: teammates with indexes
            // 1, 3 and 4 get places 0, 1 and 2.
            var positionIndex = data.users.Values.Count(other => other.team == user.team && other.index < user.index);
            if (_CreateRole(formation, user, positionIndex, isOwn: user.id == ownUser) is not { } role) continue;
            role.isAI = data.npcIds.Contains(user.id);
            _SetRoleNormalBuff(role, user);
            // The buffs must be on the hero by now, because ResumeDefender works on
            // role.AwakeningBuff.
            if (role.isAI) _SetAiRole(role);
            // A computer player on the big map is left out of the ids for the entrance show.
            if (!(role.isAI && IsBigMap)) startShowRoleIDs.Add(role.id);
            allRoles.Add(role);
            allRoleUserID[role.id] = user.id;
            if (user.id == ownUser) NFController.current?.MyStart(role);
        }
    }

    /// <summary>Null for a hero that isn't loaded; the hero manager has logged it.</summary>
    NFRole? _CreateRole(FormationData formation, UserData user, int positionIndex, bool isOwn)
    {
        var skinId = formation.skin >= 1 ? formation.skin : -1;
        // What remains of the skin's prefabid without the hero's id is the suffix: "1012_3" for
        // roleid 1012 gives "_3". A skin without a prefabid gives an empty suffix.
        var skinSuffix = GetSkinTemplate(skinId).GetVal("prefabid", "")!.Replace(formation.roleid.ToString(), "");
        if (NFRoleManager.current?.GetRole(formation.roleid, skinId) is not { } role) return null;
        role.skinID = skinId;
        role.OnMyDestroy += RoleDie;

        var team = TeamOf(user);
        role.Object.SetParent(team.rolePos?.Object);
        role.Transform.LocalScale = Vector3.One;
        role.Transform.LocalRotation = Quaternion.Identity;
        // The teams line up as mirror images: place 2 stands 2 units to the right of rolePosition
        // on the left team and 2 units to the left of it on the right team.
        role.Transform.Position = team.rolePosition.AddX(team == teamL ? positionIndex : -positionIndex);
        role.posInfos.Update(role, forced: true);
        if (isOwn) NFController.current?.role = role;

        var skills = Setup.userSkills.GetValueOrDefault(user.id) ?? [];
        var param = CreateUnitParam.Create(1, formation.rolelv, -1, 1, skinSuffix);
        // Passing the npcIds matters: a computer player gets mainClientId, while a person gets
        // their index in the id list, and an id found in neither throws.
        role.MyStart(GetClientId(user.id, Setup.npcIds), FirstRoleId - user.index, team, null, skills, formation, user, param);
        return role;
    }

    /// <summary>
    /// Runs on each client for each computer player; isMain tells StartAI whether this client is
    /// the one that owns the hero.
    /// </summary>
    void _SetAiRole(NFRole role)
    {
        var isMain = role.clientId == mainClientId;
        if (fightType == FIGHT_TYPE_UnionWar) ResumeDefender(role);
        else if (IsBigMap)
        {
            // The place is set before the AI starts, so the AI begins from the castle cell. If no
            // place is found, the AI still starts, from the hero's place in the team line.
            PlaceDefender(role);
            StartAI(role, isMain);
        }
        else
        {
            // A formation table without the factor reads as 0, which would leave the hero without health.
            if (role.formation.hp_strength > 0) role.ScaleHealth(role.formation.hp_strength);
            // In a replay or while watching, the hero keeps its scaled health but gets no AI here.
            var onlyWatching = ZUserData.instance is { isReplay: true } or { isWatch: true };
            if (fightType is not (FIGHT_TYPE_CASTLE_CORE or FIGHT_TYPE_Test) && !onlyWatching) StartAI(role, isMain);
        }
    }

    /// <summary>Guild war: the defender keeps the wounds of its last fight.</summary>
    void ResumeDefender(NFRole role)
    {
        // lasthp is a fraction of full health: 0.4 with a maxHp of 1000 resumes at 400. Without
        // saved values the defender starts with full health and all its stars.
        var last = Setup.otherData.GetVal<Hashtable>("lastData");
        var starsLeft = last.GetVal("laststar", NFRole.Stars);
        role.hp = last.GetVal("lasthp", 1f) * role.maxHp;
        role.HpStarChange(NFRole.Stars - starsLeft, trriggerEffect: true);
        StartAI(role, isMain: true);
        // The limits add up: with two stars left only the armor burst is forbidden, with one left
        // the awakening tree is stopped as well.
        if (starsLeft <= 1) StopAwakeningTree(role.AwakeningBuff);
        if (starsLeft <= 2) role.AwakeningBuff?.SetP(ArmorBurstAllowed, false);
    }

    /// <summary>Big map: the defender stands on the cell that the record names.</summary>
    void PlaceDefender(NFRole role)
    {
        const float RowHeight = .6541078f;
        // The list starts with the user of index 1. An index outside it yields null, which ends in
        // the error below.
        var entry = Setup.baseData.GetValList<string>("aiNpcDatas")?.ElementAtOrDefault(role.userInfo.index - 1);
        // An entry needs at least three fields: the first is ignored, the second must equal the
        // index of a SupportFlag in the right castle, and the third is the row.
        if (ZMethodTool.Split(entry, ',', 0) is not [_, var column, var row, ..]
            || map!.loadR.Object.FindAllBelow<SupportFlag>().Find(flag => flag.index == column) is not { } support)
        {
            Log.Error($"aiNpcDatas has no place in the castle for user {role.userId}: \"{entry}\"");
            return;
        }
        // Row 3 lies 3 * 0.6541078 + 1, about 2.96, above the support.
        var place = support.Transform.Position.AddY(RowHeight * row + 1);
        role.GetInfo()!.setPosition = place;
        role.Transform.Position = place;
        role.CreateOrSetP<NFCL_CustomVector2, Vector2>(RoleAtCastleXY, new(column, row));
    }
}
