/*
 * Shows one deck slot as filled, empty or locked, and explains a locked one when clicked.
 */
namespace Keepfall.Game;

/// <summary>A slot of a deck in the profile: a skill, empty or locked.</summary>
public sealed class HeroInfoPanelSkillItem : Component
{
    const int LockedText = 409;

    public AwardTemp awardTemp = null!;
    public Label skillName = null!, noSkillContext = null!;
    public SceneObject skillIconAndName = null!, noSkillBg = null!;
    public Button unlockInfoBt = null!;

    bool isLegend;
    int unlockLevel;

    /// <param name="slot">Its index in a <see cref="SkillDeck"/>.</param>
    public void Load(int slot, int skillId, int level)
    {
        isLegend = slot == SkillDeck.LegendSlot;
        unlockLevel = SkillDeck.GradeThatOpens(slot);
        // The legend slot counts as locked while it holds no skill, whatever the level. Other
        // slots go by level: one that opens at 5 is locked at 4, even if the record names a skill
        // for it.
        var locked = isLegend ? skillId == 0 : level < unlockLevel;
        unlockInfoBt.Object.Active = locked;
        noSkillBg.Active = locked || skillId == 0;
        noSkillContext.Text = locked ? "未解锁" : "未装备";
        skillIconAndName.Active = !noSkillBg.Active;
        // Locked and empty slots stop here, so the skill's data is read for a filled slot alone.
        if (noSkillBg.Active) return;
        awardTemp.Load(new Prize(Prize.SkillCards + skillId, 1));
        skillName.Text = GamePara.GetSkillConfig(skillId).GetVal("name", "");
    }

    /// <summary>
    /// Wired once; the message reads the fields on click, so it fits the slot loaded last.
    /// </summary>
    protected override void OnWake() => unlockInfoBt.AddListener(
        () => ScreenServices.Ui.ShowMessage(isLegend ? "未装配或未解锁传说技能" : Language.Get(LockedText, unlockLevel)), ZSoundTool.S_Btn_TagSwitch);
}
