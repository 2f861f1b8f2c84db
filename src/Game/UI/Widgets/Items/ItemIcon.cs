/*
 * Load chooses the sprites by prize type: a skill takes icon and frame from its configuration, any
 * other prize only an icon from the tool atlas. A click just logs the loaded prize.
 */
namespace Keepfall.Game;

/// <summary>A prize's icon. It shows the count if there are several, and the quality frame of skills.</summary>
public sealed class ItemIcon : Component, IPointerClick
{
    public Label count = null!;
    public Image icon = null!, quality = null!;

    public Prize? data { get; private set; }

    public void Load(Prize prize)
    {
        data = prize;
        count.Object.Active = prize.count >= 2;
        count.Text = "x" + prize.count;
        quality.Object.Active = prize.type == PrizeType.skill;
        if (prize.type != PrizeType.skill)
        {
            // A missing sprite has to come back as null, so that the lookup by item id can step
            // in.
            icon.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.toolicon, prize.type == PrizeType.skill_sp ? "skill_" + prize.id : prize.id, canNull: true)
                ?? ZResTool.GetToolIcon(prize.itemId);
            return;
        }
        // The remainder drops whole multiples of SkillCards: SkillCards + 7 finds skill 7.
        var skill = GamePara.GetSkillConfig(prize.itemId % Prize.SkillCards);
        icon.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.skill, skill.GetVal("icon", ""));
        quality.Sprite = ZResTool.GetSkillQualityImage(skill.GetVal("category", 0), skill.GetVal("quality", 0));
    }

    public void OnPointerClick(PointerEvent e) => Log.Info($"显示tips:{data?.id},{data?.count}");
}
