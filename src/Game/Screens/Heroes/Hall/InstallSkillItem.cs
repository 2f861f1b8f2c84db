/*
 * Shows a deck slot as filled, empty or locked, and answers a click to match. HeroWidget calls
 * Load at each redraw; Load stores the skill, the opening grade and the hero lock, which the click
 * handler reads later.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A slot of the hero's deck on the hero screen.</summary>
public sealed class InstallSkillItem : Component
{
    const int LockedText = 406;

    public Image rim = null!, skillIcon = null!;
    public Label unlockGradeText = null!;
    public SceneObject addSign = null!, lockSign = null!, canLevelUp = null!;

    int _skillId, _unlockGrade;
    bool heroLocked;

    /// <param name="slot">Its index in the <see cref="SkillDeck"/>.</param>
    public void Load(int slot, int skillId, bool heroOwned)
    {
        _skillId = skillId;
        var isLegend = slot == SkillDeck.LegendSlot;
        var legendLocked = isLegend && Player.hasNoLegendSkill && !Player.SystemIsUnlock(SystemType.传说技能槽位);
        // Only the legend slot is closed by a missing hero; the others depend on the shared grade.
        heroLocked = isLegend && !heroOwned;
        _unlockGrade = legendLocked ? Player.GetSystemUnlockInfo(SystemType.传说技能槽位).GetVal("count", 0) : SkillDeck.GradeThatOpens(slot);
        // A slot that holds a skill shows no lock, whatever the grade.
        lockSign.Active = skillId == 0 && (heroLocked || legendLocked || Player.GetHeroGrade() < _unlockGrade);
        unlockGradeText.Text = heroLocked ? "未解锁" : $"{_unlockGrade}级解锁";
        addSign.Active = skillId == 0 && !lockSign.Active;
        rim.Object.Active = skillId != 0;
        canLevelUp.Active = skillId != 0 && !InTournament && Player.SkillIsCanUpGrade(skillId);
        // An empty slot has no card to draw, and its rim is already off.
        if (skillId == 0) return;
        var card = CardState.OfSkill(skillId);
        rim.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.global, $"tile-{card.Quality}");
        skillIcon.Sprite = card.Icon;
    }

    protected override void OnWake() => Get<Button>()!.AddListener(() =>
    {
        // The order matters: lockSign is also on when the hero is missing, so heroLocked has to be
        // asked first to give its own text.
        if (_skillId != 0) Ui.OpenSkillInfoDialog(_skillId, isOtherView: false, CardInfoToolType.Skill);
        else if (heroLocked) Ui.ShowMessage(unlockGradeText.Text);
        else if (lockSign.Active) Ui.ShowMessage(Language.Get(LockedText, _unlockGrade));
        else HeroWidget.instance?.SkipSkillInterface();
    });
}
