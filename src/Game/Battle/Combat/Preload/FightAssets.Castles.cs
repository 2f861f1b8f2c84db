/*
 * Adds what the castles bring to a fight: the map with its pedestal, the placed parts, and the
 * skills that a mirror part casts. AddCastles first writes missing skins and maps back into the
 * setup record, then takes each castle through its map and its parts. AddCardLook instead serves
 * units known by a card's template id. Finds go to the shared Add, except pictures and support
 * templates, which are preloaded on the spot.
 */
using static Keepfall.Game.FightDataStruct;
using static Keepfall.Game.NFAssetType;

namespace Keepfall.Game;

/// <summary>The assets of the two castles: maps, pedestals and parts.</summary>
public sealed partial class FightAssets
{
    /// <summary>The part that casts its hero's skills of this fight category.</summary>
    const int Mirror = 7026;

    /// <summary>
    /// Looked for as text in a skill row's fightcategory, which can hold several numbers joined by
    /// |.
    /// </summary>
    const string MirroredCategory = "401";

    void AddCastles()
    {
        CastleData[] castles = [data.castleL, data.castleR];
        var training = data.type is GamePara.FIGHT_TYPE_TESTING or GamePara.FIGHT_TYPE_TUTORIAL;
        if (!training)
        {
            // The left castle comes first because the right one falls back to its skin: 0 and 0
            // give both the default, 7 and 0 give both 7.
            if (data.castleL.skin == 0) data.castleL.skin = GamePara.GetDefaultPedestalSkin();
            if (data.castleR.skin == 0) data.castleR.skin = data.castleL.skin;
        }
        foreach (var (side, castle) in castles.Index())
        {
            // Training fights have the default map or none; all others always have one.
            if (training != (castle.mode.Length == 0)) castle.mode = CastleData.DefaultMap;
            // Map and parts each have their own Try, so a map that fails doesn't cost the castle
            // its parts.
            if (castle.mode.Length > 0) Try(() => CheckMapTemplate(FResTool.GetMapModel(castle.mode), castle.level, castle.skin));
            Try(() => AddParts(castle, side));
        }
    }

    void CheckMapTemplate(LoadMap map, int level, int skin)
    {
        foreach (var (type, name) in (ReadOnlySpan<(NFAssetType, string)>)
            [(Effects, map.hitEffect), (Effects, map.destroyEffect), (Sounds, map.hitSound), (Sounds, map.destroySound)])
            if (!name.IsNullOrEmpty()) Add(type, name);
        foreach (var post in (ReadOnlySpan<Template?>)[map.newCitySupport, map.tallSupport])
            post?.Preload();
        CheckMapCell(map.Object, level, skin);
    }

    void CheckMapCell(SceneObject map, int level, int skin)
    {
        // Skin 0 can still arrive here from a training fight, since AddCastles fills skins only
        // for the others.
        var pedestal = LoadMap.GetPedestal(skin == 0 ? GamePara.GetDefaultPedestalSkin() : skin, level);
        foreach (var root in (ReadOnlySpan<SceneObject>)[pedestal.Prototype, map])
        {
            Pictures.Preload(root);
            foreach (var cell in root.FindAllBelow<LoadStageCell>(inactiveToo: true))
                if (cell is { HasShape: true, servantId.Length: > 0 }) Add(Stages, cell.servantId);
        }
        foreach (var marker in map.FindAllBelow<AddPieceServant>(inactiveToo: true))
            if (!marker.servantName.IsNullOrEmpty()) Add(Servants, marker.servantName, $"_{skin}");
    }

    /// <param name="side">0 for the left castle, 1 for the right one.</param>
    void AddParts(CastleData castle, int side)
    {
        if (castle.test_com.Length == 0) return;
        foreach (var placed in HashtableTool.JsonToListHt(castle.test_com) ?? [])
        {
            AddPart(placed.GetVal("id", 0), placed.GetVal("skin", 0));
            AddPart(placed.GetVal("ext", -1), placed.GetVal("ext_skin", 0));
        }

        // The castle itself reports a part that the table doesn't know.
        void AddPart(int id, int skin)
        {
            if (GamePara.GetCastleParts(id, canNull: true) is not { } part) return;
            // Fight types 0 and 3 are stages, the rest servants; a row without a fighttype counts
            // as 0.
            Add(part.GetVal("fighttype", 0) is 0 or 3 ? Stages : Servants, part.GetVal("fightid", ""), PartSuffix(id, skin, castle));
            if (id == Mirror) AddMirroredSkills(side);
        }
    }

    /// <summary>Adds the player's skin of a part that is placed from a card in the castle challenge.</summary>
    void AddCardLook(string templateId)
    {
        if (GamePara.GetCastlePartsByTemplateId(templateId, canNull: true)?.GetVal("id", 0) is not { } part) return;
        var skin = ZUserData.instance?.GetCastComInfo(part, canNull: true).GetVal("skin", 0) ?? 0;
        // AddUnit has already added the plain unit, so an empty suffix leaves nothing to do.
        if (PartSuffix(part, skin, data.castleL) is { Length: > 0 } suffix) Add(Unit, templateId, suffix);
    }

    /// <summary>
    /// A chosen skin beats the level's look: skin 5, unless it is the part's default, gives _5.
    /// Otherwise level 12 gives _1 and level 20 gives _2; a part missing from com_tb counts as
    /// level 0 and gets no suffix.
    /// </summary>
    static string PartSuffix(int part, int skin, CastleData castle) =>
        skin != 0 && skin != GamePara.GetCastlePartsDefaultSkinByCastleId(part) ? $"_{skin}"
        : NFModelManager.GetCastleSuffix(Array.Find(castle.com_tb, item => item.comid == part)?.comlv ?? 0);

    void AddMirroredSkills(int side)
    {
        // The id list alternates between the sides: side 0 reads elements 0, 2, 4 and side 1 reads
        // 1, 3, 5.
        for (var i = side; i < data.idList.Length; i += 2)
        {
            if (!data.formations.TryGetValue(data.idList[i], out var formation)) continue;
            foreach (var (id, row) in GamePara.nfskill)
            {
                if (!row.GetVal("fightcategory", "").Contains(MirroredCategory)) continue;
                if (!GamePara.GetRoleIDBySkillID(row.GetVal("id", 0)).Contains(formation.roleid)) continue;
                Add(Skills, id);
                Add(Skills, id, SkinSuffixOf(formation));
            }
        }
    }
}
