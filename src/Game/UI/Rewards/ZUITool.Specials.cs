using System.Collections;

namespace Keepfall.Game;

/// <summary>Prizes that get a panel of their own: new heroes, and the best skills and castle parts.</summary>
public sealed partial class ZUITool
{
    /// <summary>The legendary quality of parts, and the legendary category of skills.</summary>
    const int Legend = 4, LegendSkill = 5;

    public static bool IsSpecialAward(Prize prize) => GamePara.toolConfig.GetValueOrDefault(prize.itemId).GetVal("special", 0) == 1;

    /// <summary>Presents a hero or a legendary prize. The request completes when its panel closes, or at once for other prizes.</summary>
    public QelRequest OpenShowSpecialAwardWidget(Prize prize)
    {
        var request = new QelRequest(nameof(OpenShowSpecialAwardWidget));
        OpenShowSpecialAwardWidget(prize, () => request.Complate(0, null));
        return request;
    }

    public void OpenShowSpecialAwardWidget(Prize prize, Action? callback)
    {
        AwardPanel? panel = prize.type switch
        {
            PrizeType.skill when CategoryOfSkill(prize) == LegendSkill => OpenGetLegendSkillPanel(prize, false),
            PrizeType.plugin when QualityOfPart(prize) == Legend => OpenGetLegendSkillPanel(prize, false),
            PrizeType.role => PresentHero(prize),
            _ => null,
        };
        if (panel is null) callback?.Invoke();
        else panel.OnClose += () => callback?.Invoke();
    }

    public GetNewHeroPanel? OpenGetNewHeroPanel(Prize prize)
    {
        var panel = Present<GetNewHeroPanel>();
        panel?.Open(prize);
        return panel;
    }

    /// <param name="isShowProgress">Shows how many more fragments it takes.</param>
    /// <param name="isWhole">The prize is the card itself, not fragments of it.</param>
    public GetLegendSkillPanel? OpenGetLegendSkillPanel(Prize prize, bool isShowProgress, bool isWhole = false)
    {
        var panel = Present<GetLegendSkillPanel>();
        panel?.Open(prize, isShowProgress, isWhole);
        return panel;
    }

    /// <summary>The prizes that get a panel of their own, and whether each is new to the player.</summary>
    internal static List<(Prize Prize, bool IsNew)> GetSpecials(List<Prize> prizes)
    {
        List<(Prize, bool)> specials = [];
        foreach (var prize in prizes)
        {
            // IsNewTool also marks the item as seen.
            var isNew = prize.type is PrizeType.skill or PrizeType.plugin && ZUserData.instance?.IsNewTool(prize.itemId) == true;
            if (prize.type == PrizeType.role) specials.Add((prize, true));
            else if (prize.type == PrizeType.plugin && QualityOfPart(prize) >= Legend) specials.Add((prize, false));
            else if (isNew && Novice.JudgeNoviceIsNotRunning()) specials.Add((prize, true));
        }
        return specials;
    }

    /// <summary>Presents what <see cref="GetSpecials"/> has found, one after the other.</summary>
    /// <param name="closeMask">Name of a waiting mask to close meanwhile.</param>
    internal IEnumerator ShowSpecial(List<(Prize Prize, bool IsNew)> specials, string? closeMask = null)
    {
        if (closeMask is not null) CloseWaitingMask(closeMask);
        foreach (var (prize, isNew) in specials)
        {
            yield return new FreeMoment(ByItself.NextPrize);
            AwardPanel? panel;
            if (prize.type == PrizeType.role) panel = PresentHero(prize);
            else
            {
                var legend = OpenGetLegendSkillPanel(prize, isShowProgress: true);
                if (isNew) legend?.tx_TopTip?.Text = "恭喜获得新技能";
                panel = legend;
            }
            while (panel.IsLive()) yield return null;
        }
        if (closeMask is not null) OpenWaitingMask(hiddenCycle: true, closeMask);
    }

    /// <summary>Opens the new-hero panel and plays the hero's voice line.</summary>
    GetNewHeroPanel? PresentHero(Prize prize)
    {
        var panel = OpenGetNewHeroPanel(prize);
        if (panel is null) return null;
        ZSoundTool.PlayHeroSound(GamePara.GetRoleDefultSkinId(prize.itemId), "hero_gethero");
        panel.OnClose += static () => ZSoundTool.SetSoundFadeOut(1);
        return panel;
    }

    static int CategoryOfSkill(Prize skill) => GamePara.GetSkillConfig(skill.itemId % Prize.SkillCards).GetVal("category", 0);

    static int QualityOfPart(Prize part) => GamePara.GetCastleParts(part.itemId).GetVal("quality", 0);
}
