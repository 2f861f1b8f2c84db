namespace Keepfall.Game;

/// <summary>The picture, quality and count of an item, drawn as a tile.</summary>
public sealed class AwardIcon : Component
{
    const int MostQuality = 4;

    /// <summary>Cache of parsed icon tiers, keyed by the configuration text.</summary>
    static readonly Dictionary<string, AwardSpecialShowInfo[]> _awardSpeicalInfos = [];

    public Image icon = null!;

    /// <summary>The tile's face, and the mark on its upper edge: a block for each level of quality.</summary>
    public Image frame = null!;
    public Image mark = null!;
    public Label? count, itemName;

    /// <summary>Marks fragments of a skill.</summary>
    public SceneObject? chip;

    bool showCount;

    /// <summary>The picture for an amount of coins or gems; null if the configuration has none.</summary>
    public static AwardSpecialShowInfo? GetAwardCoinInfoByCount(int count, PrizeType type)
    {
        var text = GamePara.gameConfig.GetVal(type == PrizeType.coin ? "gold_icon_quality" : "gem_icon_quality", "");
        if (text.Length == 0) return null;
        if (!_awardSpeicalInfos.TryGetValue(text, out var steps))
        {
            steps = [.. text.Split('|').Select(Parse).OrderBy(static step => step.min)];
            _awardSpeicalInfos.Add(text, steps);
        }
        foreach (var step in steps)
            if (step.min <= count && count < step.max) return step;
        return steps[^1];

        static AwardSpecialShowInfo Parse(string entry)
        {
            var fields = entry.Split(',');
            return new(int.Parse(fields[0]), int.Parse(fields[1]), int.Parse(fields[3]), fields[2]);
        }
    }

    /// <param name="isTargetIcon">Raises special skills and parts to the picture of the next quality.</param>
    /// <param name="showCount">Shows the count even if it is 1.</param>
    public void Load(int id, int number, bool isTargetIcon = true, bool boxOpen = false, bool useSmall = false, bool showCount = false)
    {
        var type = Prize.GetTypeById(id);
        var atlas = useSmall ? ZResTool.AtlasType.smalltoolicon : ZResTool.AtlasType.toolicon;
        var pile = type is PrizeType.coin or PrizeType.gem ? GetAwardCoinInfoByCount(number, type) : null;
        var special = type == PrizeType.box && boxOpen ? $"{GamePara.GetToolIcon(id)}open" : pile?.icon;
        icon.Sprite = (special is null ? null : ZResTool.GetSprite(atlas, special, canNull: true))
            ?? ZResTool.GetToolIcon(id, changeQuality: isTargetIcon, useSmall: useSmall);
        chip?.Active = type == PrizeType.skill && id < Prize.SkillCards;
        ShowQuality(Math.Min(pile?.quality ?? GamePara.GetToolQuality(id), MostQuality));
        itemName?.Text = GamePara.GetToolName(id);
        this.showCount = showCount;
        UpdateCount(number);
    }

    public void UpdateCount(int updateCount)
    {
        count?.Object.Active = showCount || updateCount > 1;
        count?.Text = updateCount.ToString();
    }

    void ShowQuality(int quality)
    {
        frame.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.toolicon, "toolQuality" + quality);
        mark.Object.Active = quality > 0;
        if (quality == 0) return;
        mark.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.toolicon, "nc" + quality);
        mark.TakeSpriteSize();
    }
}
