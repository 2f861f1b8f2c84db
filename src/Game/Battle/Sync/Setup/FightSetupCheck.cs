using static Keepfall.Game.FightDataStruct;

namespace Keepfall.Game;

/// <summary>
/// Checks a fight's setup against the tables and the content before anything is loaded. Each unknown thing gets one log line.
/// The parts of a castle are checked where they are built.
/// </summary>
sealed class FightSetupCheck(FightDataStruct data)
{
    /// <summary>Ids in a deck that name no skill: an empty slot and the common attack.</summary>
    static readonly int[] noSkill = [0, 10000];

    readonly HashSet<string> reported = [];

    /// <summary>Removes unknown entries that the fight can do without. False when it can't take place: a hero or the scene is unknown.</summary>
    public static bool Repair(FightDataStruct data, string scene) => new FightSetupCheck(data).Run(scene);

    bool Run(string scene)
    {
        var possible = Known(Has("ui", "scenes", scene), "scene", scene);
        foreach (var formation in data.formations.Values) possible &= RepairHero(formation);
        foreach (var (user, skills) in data.userSkills.ToArray())
            if (!Array.TrueForAll(skills, IsKnown)) data.userSkills[user] = Array.FindAll(skills, IsKnown);
        foreach (var user in data.formations.Keys) data.userSkills.TryAdd(user, []);
        data.skills.RemoveAll(id => !KnownSkill(id));
        data.units.RemoveAll(id => !Known(GamePara.GetNFConfig(NFAssetType.Unit, id, canNull: true) is not null, "unit", id));
        RepairCastle(data.castleL);
        RepairCastle(data.castleR);
        return possible;

        bool IsKnown(SkillItemData skill) => KnownSkill($"{skill.skillid}");
    }

    bool RepairHero(FormationData formation)
    {
        if (!Known(GamePara.GetNFConfig(NFAssetType.Roles, $"{formation.roleid}", canNull: true) is not null, "hero", formation.roleid)) return false;
        var skinFits = formation.skin <= 0 || GamePara.GetSkinTemplate(formation.skin).GetVal("roleid", 0) == formation.roleid;
        if (!Known(skinFits, "hero skin", formation.skin)) formation.skin = 0;
        formation.skills = KnownSkills(formation.skills);
        formation.originalskills = KnownSkills(formation.originalskills);
        return true;
    }

    void RepairCastle(CastleData castle)
    {
        if (PlacedPart.ParseLayout(castle.test_com) is null)
        {
            Log.Error($"The fight setup has a castle layout that can't be read: {castle.test_com}");
            castle.test_com = CastleData.NoParts;
        }
        if (castle.mode.Length > 0 && !Known(Has("fightmap", "fightmap", castle.mode), "castle map", castle.mode)) castle.mode = "";
        if (castle.skin != 0 && !Known(Has("fnmodles", "pedestals", $"MainStage_{castle.skin}"), "pedestal skin", castle.skin)) castle.skin = 0;
    }

    /// <summary>A slot with an unknown skill becomes empty; the others keep their places.</summary>
    string KnownSkills(string deck) => string.Join(',', deck.Split(',').Select(id => id.Length == 0 || KnownSkill(id) ? id : "0"));

    bool KnownSkill(string id) =>
        Known(int.TryParse(id, out var number) && (noSkill.Contains(number) || GamePara.GetSkillConfig(number, canNull: true) is not null), "skill", id);

    bool Known(bool known, string kind, object id)
    {
        if (!known && reported.Add($"{kind} {id}")) Log.Error($"The fight setup names the {kind} {id}, which doesn't exist.");
        return known;
    }

    static bool Has(string bundle, string folder, string name) => Assets.Load<Template>(bundle, folder, name, canNull: true) is not null;
}
