using System.Collections;

namespace Keepfall.Game;

/// <summary>The icons of items, skills, ranks and other table rows.</summary>
public static partial class ZResTool
{
    const int HeroSkill = 4, GeneralSkill = 5;
    const string DefaultIcon = "默认", LowestRankIcon = "10";

    static readonly Color[] qualityColors =
        [Color.White, ZMethodTool.RGBToColor(102, 249, 215), ZMethodTool.RGBToColor(73, 185, 249), ZMethodTool.RGBToColor(178, 126, 255)];

    /// <summary>The icon of an item.</summary>
    /// <param name="frame">For skills and parts, gets the frame of their quality.</param>
    /// <param name="changeQuality">Shows special skills and parts with the next higher quality.</param>
    public static Sprite? GetToolIcon(int toolId, Image? frame = null, bool changeQuality = false, bool useSmall = false)
    {
        var atlas = useSmall ? AtlasType.smalltoolicon : AtlasType.toolicon;
        var type = Prize.GetTypeById(toolId);
        if (type is PrizeType.skill or PrizeType.pveSkill)
        {
            var skill = SkillOf(toolId);
            ShowSkillFrame(frame, skill);
            return skill.GetVal("category", 0) == HeroSkill
                ? GetSprite(AtlasType.playerhead, GamePara.GetHead(skill.GetVal("roleid", "")))
                : GetSprite(AtlasType.skill, skill.GetVal("icon", ""), canNull: true);
        }
        if (type is PrizeType.plugin && frame is not null)
        {
            ShowPartFrame(frame, GamePara.GetCastleParts(toolId));
            return GetSkinIcon(atlas, GamePara.GetCastlePartsDefaultSkinByCastleId(toolId));
        }
        if (IsPortrait(type)) atlas = AtlasType.playerhead;
        var icon = GamePara.GetItemConf(toolId).GetVal("icon", "");
        if (icon.Length == 0) icon = DefaultIcon;
        else if (changeQuality && type is PrizeType.skill_sp or PrizeType.castle_sp && int.TryParse(icon, out var number)) icon = (number + 1).ToString();
        return GetSprite(atlas, icon);
    }

    /// <summary>The picture on the card of a skill or of a part's skin; null for other items.</summary>
    public static Sprite? GetCordIcon(int toolId, Image? frame = null)
    {
        switch (Prize.GetTypeById(toolId))
        {
            case PrizeType.skill or PrizeType.pveSkill:
                var skill = SkillOf(toolId);
                ShowSkillFrame(frame, skill);
                return GetSprite(AtlasType.skill, skill.GetVal("icon", ""), canNull: true);
            case PrizeType.part_skin:
                ShowPartFrame(frame, GamePara.GetCastlePartsBySkinId(toolId));
                return GetSkinIcon(AtlasType.toolicon, toolId);
            default:
                return null;
        }
    }

    /// <summary>Whether the icon is a hero's portrait, which is cut off at its edges and needs a frame.</summary>
    public static bool IsPortrait(PrizeType type) => type is PrizeType.head or PrizeType.role or PrizeType.skin;

    /// <summary>The icon of one of the player's counters.</summary>
    public static Sprite? GetUserFieldSmallIcon(UserDataFieldType field) => GetToolIcon(ZUserData.GetUserFieldToolId(field), useSmall: true);

    public static Sprite? GetSystemIcon(string name) => GetSprite(AtlasType.system_unlock, name);

    public static Sprite? GetSkillQualityImage(int category, int quality) => GetSprite(AtlasType.skillqualityui, SkillFrame(category, quality));

    public static Color GetQualityColor(int quality) => quality is > 0 and < 4 ? qualityColors[quality] : Color.White;

    /// <summary>The emblem of the rank with that many points.</summary>
    public static Sprite? GetRankIcon(int point) => GetSprite(AtlasType.rankicon, GamePara.GetDuanWeiUnLockConfig2(point).GetVal("icon", LowestRankIcon));

    public static string GetRankName(int point) => GamePara.GetDuanWeiUnLockConfig2(point).GetVal("name", "");

    /// <summary>The plate that carries a title's text; that of the first title for an unknown id.</summary>
    public static Sprite? GetTitlePlate(int title) => GetSprite(AtlasType.title, GamePara.TitleRow(title).GetVal("title_bg", ""));

    /// <summary>The badge of a place in a ranking list.</summary>
    public static Sprite? GetRankTag(int rank) => GetSprite(AtlasType.ranktitle, rank switch
    {
        1 or 2 or 3 => rank.ToString(),
        <= 10 => "4",
        <= 50 => "5",
        _ => "6",
    });

    /// <summary>The frame of a portrait; 0 is the default frame.</summary>
    public static Sprite? GetFarmeIcon(int farmeID) => GetSprite(AtlasType.frame, (farmeID == 0 ? 4001 : farmeID).ToString());

    public static Sprite? GetMonsterQualitySprite(int monsterQuality) => GetSprite(AtlasType.guanqia, "MonsterQuality_" + monsterQuality, canNull: true);

    /// <summary>The picture named by the id of a part's skin, else the icon of its item.</summary>
    static Sprite? GetSkinIcon(AtlasType atlas, int skin) =>
        GetSprite(atlas, $"{skin}", canNull: true) ?? GetSprite(atlas, GamePara.GetItemConf(skin).GetVal("icon", DefaultIcon), canNull: true);

    static Hashtable? SkillOf(int toolId) => GamePara.GetSkillConfig(toolId % Prize.SkillCards);

    static void ShowSkillFrame(Image? frame, Hashtable? skill)
    {
        if (frame is null) return;
        var quality = skill.GetVal("quality", 0);
        frame.Object.Active = quality > 0;
        if (quality > 0) frame.Sprite = GetSprite(AtlasType.skillqualityui, SkillFrame(skill.GetVal("category", 0), quality + 1), canNull: true);
    }

    static void ShowPartFrame(Image? frame, Hashtable? part)
    {
        if (frame is null) return;
        frame.Object.Active = true;
        frame.Sprite = GetSprite(AtlasType.skillqualityui, "nc" + (part.GetVal("quality", 0) + 1));
    }

    static string SkillFrame(int category, int quality) => (category == GeneralSkill ? "_G" : "") + quality;
}
