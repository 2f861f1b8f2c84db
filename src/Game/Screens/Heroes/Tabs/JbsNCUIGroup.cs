/*
 * Fills the strip with the fixed levels for skills or, for any other type, parts, and links its
 * two buttons to their explanations.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The strip that lists the tournament's fixed levels. It hides outside the tournament.</summary>
public sealed class JbsNCUIGroup : Component
{
    const int DetailText = 612;

    public Button JbsBut = null!, HintBut = null!;
    public Label limits = null!;

    public void Load(CardInfoToolType type)
    {
        Object.Active = InTournament;
        if (!InTournament) return;
        var (levels, format, hint) = type == CardInfoToolType.Skill
            ? (GamePara.championshipsSkillQualityGrade, 1227, 615)
            : (GamePara.championshipsPartQualityGrade, 1228, 634);
        // Goes from index 4 down to 1, so the array needs at least five entries.
        limits.Text = Language.Get(format, GamePara.championshipsCarstleGrade, levels[4], levels[3], levels[2], levels[1]).Replace("|", "  ");
        // Old handlers are removed first, so a repeated Load doesn't stack clicks.
        HintBut.RemoveListener();
        HintBut.AddTextPopWindowClick(hint);
        JbsBut.RemoveListener();
        JbsBut.AddToolDialogClick(DetailText);
    }
}
