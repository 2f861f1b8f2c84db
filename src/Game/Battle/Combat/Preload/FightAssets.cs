/*
 * Turns a fight's setup record into a graph of assets, all within the constructor: heroes with
 * their skills, listed effects, sounds, units and skills, then the castles. Each find goes through
 * Add into Group, which the loaders read afterwards together with RoleSkins. SkillRefs walks the
 * finished graph, so it belongs after construction. Errors end in Try, which lets the gathering go
 * on with the next entry.
 */
using System.Collections;
using static Keepfall.Game.NFAssetType;

namespace Keepfall.Game;

/// <summary>Gathers from a fight's setup record every asset that the fight can need. An id without a row is logged once and left out.</summary>
public sealed partial class FightAssets
{
    /// <summary>
    /// Marks an unused slot in a hero's skill lists; AddFormation skips it just as it skips 0.
    /// </summary>
    const int EmptySlot = 10000;

    /// <summary>This hero's pact is cast without being in his deck.</summary>
    const int PactHero = 100004, PactSkill = 33020;

    readonly FightDataStruct data;
    readonly HashSet<string> reported = [];

    public FightAssets(FightDataStruct data)
    {
        // Set before the gathering, whose methods read the fight type and the castles from the
        // field.
        this.data = data;
        foreach (var formation in data.formations.Values) Try(() => AddFormation(formation));
        foreach (var effect in data.effects.Concat([EffectManager.E_Hero_thump_gethit, EffectManager.E_Hero_ExplosiveArmor_gethit])) Add(Effects, effect);
        foreach (var sound in data.sounds.Append(ZSoundTool.S_jump)) Add(Sounds, sound);
        foreach (var unit in data.units) Try(() => AddUnit(unit));
        foreach (var skill in data.skills) Add(Skills, skill);
        AddCastles();
    }

    public NFAssetInfoGroup Group { get; } = new();

    /// <summary>By role id, the skins that its heroes wear.</summary>
    public Dictionary<string, HashSet<int>> RoleSkins { get; } = [];

    /// <summary>By skill id and asset type, the units and effects that the skill reaches. Other skills aren't followed.</summary>
    public Hashtable SkillRefs()
    {
        Hashtable bySkill = [];
        foreach (var skill in Group.all[Skills].Values)
        {
            Hashtable byType = [];
            Walk(skill, byType, []);
            bySkill[skill.id] = byType;
        }
        return bySkill;

        static void Walk(NFAssetInfo asset, Hashtable byType, HashSet<string> seen)
        {
            foreach (var used in asset.reference)
            {
                // An id is noted once per skill, which also ends cycles: a skill with arrow A,
                // whose buff B uses A again, gives Arrows [A] and Buffs [B]. Assets of other types
                // are neither noted nor followed.
                if (used.type is not (Arrows or Buffs or Rangeitems or Servants or Effects) || !seen.Add(used.id)) continue;
                ((List<string>)(byType[used.type] ??= new List<string>())).Add(used.id);
                Walk(used, byType, seen);
            }
        }
    }

    void AddFormation(FightDataStruct.FormationData formation)
    {
        var role = $"{formation.roleid}";
        var suffix = SkinSuffixOf(formation);
        // A hero whose role can't be added brings no skin, no skills and no common units.
        if (Add(Roles, role, suffix) is null) return;
        RoleSkins.Slot(role).Add(SkinOf(formation));
        var hero = GamePara.GetHeroConfig(formation.roleid);
        int[] own = [hero.GetVal("attackskill", 0), hero.GetVal("bigskill", 0), formation.roleid == PactHero ? PactSkill : 0];
        foreach (var skill in own.Concat(Ids(formation.originalskills)).Concat(Ids(formation.skills)))
            if (skill is not (0 or EmptySlot)) Add(Skills, $"{skill}", suffix);
        foreach (var unit in UnitsOfEveryFight()) Add(Unit, unit);

        static IEnumerable<int> Ids(string list) => list.Length == 0 ? [] : ZMethodTool.Split(list, ',', 0);
    }

    IEnumerable<string> UnitsOfEveryFight()
    {
        // Stays null without player data or outside a trophy fight, and null matches neither
        // tournament type below.
        var tournament = ZUserData.instance is { fightType: GamePara.FIGHT_TYPE_TROPHY } player ? player.CurrentJBSBattleType : (JBSBattleType?)null;
        (bool Needed, string Id)[] units =
        [
            (true, "BF_00000"), (true, "YP_Stage_Tackle"), (true, "YP_Stage402"),
            (GamePara.HasEnergyBox(data.type), "Range_00051"), (GamePara.CREATE_RUBIES, "Range_00150"),
            (GamePara.CREATE_DEADBALL, "Range_03000"), (GamePara.CREATE_DEADBALL, "BF_10062"),
            (tournament == JBSBattleType.随机炸弹, "Range_00400"), (tournament == JBSBattleType.浮空术大作战, "BF_10061"),
        ];
        return units.Where(unit => unit.Needed).Select(unit => unit.Id);
    }

    void AddUnit(string id)
    {
        // The record doesn't say what kind of unit an id is, so the kind is read from the added
        // node. After a failed Add it is null and neither branch runs.
        var type = Add(Unit, id)?.type;
        if (type == Roles) RoleSkins.Slot(id).Add(NFRoleManager.NoSkin);
        else if (type is Servants or Stages && data.type == GamePara.FIGHT_TYPE_CASTLE_CORE) AddCardLook(id);
    }

    static int SkinOf(FightDataStruct.FormationData formation) => formation.skin < 1 ? NFRoleManager.NoSkin : formation.skin;

    /// <summary>
    /// The suffix is the prefab id without the role id: for role 100004, a prefabid of 100004_2
    /// would give _2.
    /// </summary>
    static string SkinSuffixOf(FightDataStruct.FormationData formation) =>
        GamePara.GetSkinTemplate(SkinOf(formation)).GetVal("prefabid", "").Replace($"{formation.roleid}", "");

    /// <summary>Null when it, or something that it needs, has no row.</summary>
    NFAssetInfo? Add(NFAssetType type, string id, string suffix = "")
    {
        NFAssetInfo? added = null;
        // The assignment happens only once AddAssetInfo returns, so an exception leaves the result
        // null.
        Try(() => added = Group.AddAssetInfo(type, id, 1, suffix));
        return added;
    }

    /// <summary>
    /// The message text decides what counts as the same error: two heroes that lack the same row
    /// give one log entry if the messages match.
    /// </summary>
    void Try(Action gather)
    {
        try
        {
            gather();
        }
        catch (Exception e)
        {
            if (reported.Add(e.Message)) Log.Error(e.Message);
        }
    }
}
