namespace Keepfall.Game;

/// <summary>One toast line: a prize, or a change of idle yield or storage.</summary>
public sealed class PrizeTipItem : RisingTip
{
    static readonly Color GEM_COLOR = ZMethodTool.RGBToColor(230, 218, 255);
    static readonly Color COIN_COLOR = ZMethodTool.RGBToColor(255, 255, 158);

    /// <summary>The icon, and below it the quality of skills and castle parts.</summary>
    public Image iconC = null!;
    public Image iconP = null!;

    /// <summary>The container of icon and quality.</summary>
    public SceneObject icon = null!;
    public Label content = null!;
    public SceneObject costIconP = null!;
    public Image costIcon = null!;

    /// <summary>What was paid, or the old count.</summary>
    public Label contText = null!;

    /// <summary>The words between the old count and the new one.</summary>
    public Label describeSpecial = null!;
    public Label contTextSpecial = null!;

    public void Load(in PrizeLine tip)
    {
        var isYield = tip.Type != YieldTipType.Null;
        if (Get<SizeFitter>() is { } fitter) fitter.FitWidth = tip.Width <= 0;
        if (tip.Width > 0) rectTransform.SetSize(tip.Width, rectTransform.Size.Y);
        describeSpecial.Object.Active = contTextSpecial.Object.Active = isYield;
        // In a yield tip the icon goes inside the sentence.
        icon.Index = isYield ? 1 : 0;
        iconP.Object.Active = false;
        iconC.Sprite = ZResTool.GetToolIcon(tip.Prize.itemId, iconP, useSmall: true);
        if (isYield) ShowYield(tip.Prize, tip.Cost!, tip.Type);
        else ShowPrize(tip.Prize, tip.Cost);
        rectTransform.FlushSize();
    }

    void ShowYield(Prize old, Prize now, YieldTipType type)
    {
        contText.Object.Active = true;
        costIconP.Active = false;
        contText.Color = Color.White;
        content.Text = type == YieldTipType.Stockpile ? "最大储存量由" : "自动挂机收益由";
        describeSpecial.Text = old.count > now.count ? "减少至" : "增长至";
        var unit = type == YieldTipType.Yield ? "/h" : "";
        (contText.Text, contTextSpecial.Text) = (old.count + unit, now.count + unit);
    }

    void ShowPrize(Prize prize, Prize? cost)
    {
        var name = prize.Name;
        content.Text = prize.itemId switch
        {
            ItemId.CastleExperience => $"获得了<color=#FFEFA7><font=\"AKROBAT_EXTRABOLD SDF\">{prize.count}</font></color>点{name}",
            ItemId.HeroExperience => $"获得了<color=#C3FDFF><font=\"AKROBAT_EXTRABOLD SDF\">{prize.count}</font></color>点{name}",
            _ => $"获得了<color=#9EF7FF>{name}</color><color=#FFFFFF><font=\"AKROBAT_EXTRABOLD SDF\">x{prize.count}</font></color>",
        };
        costIconP.Active = contText.Object.Active = cost is not null;
        if (cost is null) return;
        content.Text += "<color=#FFFFFF>,花费</color>";
        costIcon.Sprite = ZResTool.GetToolIcon(cost.itemId, useSmall: true);
        contText.Text = cost.count.ToString();
        contText.Color = cost.type == PrizeType.gem ? GEM_COLOR : COIN_COLOR;
    }
}
