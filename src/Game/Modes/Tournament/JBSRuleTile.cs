using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A skill or hero that the rules of the day name. A click explains why.</summary>
public sealed class JBSRuleTile : Component
{
    public Image rim = null!, picture = null!;
    public Button button = null!;

    int explanation;

    /// <param name="explanation">The text's id.</param>
    public void Load(int id, int explanation)
    {
        this.explanation = explanation;
        if (Prize.GetTypeById(id) == PrizeType.role)
        {
            picture.Sprite = UserInfoHeroImage.HeadOf(id);
            return;
        }
        var skill = GamePara.GetSkillConfig(id);
        rim.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.global, $"tile-{skill.GetVal("quality", 0)}");
        picture.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.skill, skill.GetVal("icon", ""));
    }

    protected override void OnWake() => button.Clicked += () => Ui.ShowMessage(Language.Get(explanation));
}
