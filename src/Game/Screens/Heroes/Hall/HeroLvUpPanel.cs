/*
 * Presents what a hero gains from a grade-up. Open fills in the texts, lets ShowUnlock choose
 * between a skill, new slots or neither, and starts AnimaTask, which moves the parts aside and
 * slides them in one by one. While animaTask is set the panel can't be closed; the routine enables
 * the button and clears the field as its last steps. Close then fades the panel out, informs
 * SkillWidget and the listeners, completes closeRequest and destroys the object.
 */
using System.Collections;
using System.Numerics;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The show after a grade-up: the gains, and the skill or slot that the grade opens.</summary>
public sealed class HeroLvUpPanel : QelSingleton<HeroLvUpPanel>
{
    const int SlotsShown = 6, maxSlotIndex = 9;

    /// <summary>The distance of the slides, and seconds: of a short one, until the next, and between larger steps.</summary>
    const float SlideBy = 2000, SlideTime = .2f, Beat = .1f, Rest = .3f;

    /// <summary>The height below the gains that is empty when the grade unlocks nothing. The gains then move down by half of it.</summary>
    const float FreeHeight = 150;

    public HeroDisplayItem heroImage = null!;
    public Label realName = null!, nameAndLevelText = null!, levelInfo = null!, unlockSkillName = null!, unlockInfo = null!;
    public SkillPreview skillVideo = null!;
    public CultivateStateItem health = null!, attack = null!;
    public Image unlockSkillImage = null!, skillQuality = null!;
    public SceneObject unlockSkillParent = null!, grooves = null!, unlockGrooveParent = null!;
    public Template grooveObject = null!;
    public UiRect propertyParent = null!;
    public Button closeBT = null!;

    /// <summary>The hero and his names, which slide in first, in this order.</summary>
    public List<UiRect> slides = [];

    /// <summary>
    /// Set by the first Close, so that a second click during the fade doesn't run the closing steps
    /// twice.
    /// </summary>
    bool _closing;

    public event QelEvent? OnCloseEvent;

    /// <summary>Null once the opening has ended.</summary>
    public Routine? animaTask { get; private set; }

    public List<HeroLvUpUnlockGrooveItem> listSkillSolts { get; } = [];

    /// <summary>Completes when the panel has closed.</summary>
    public QelRequest closeRequest { get; } = new(nameof(HeroLvUpPanel));

    public void Open(int roleId, int level)
    {
        var skin = Player.GetHeroWearSkin(roleId);
        heroImage.Init(skin);
        realName.Text = GamePara.GetHeroConfig(roleId).GetVal("name", "");
        nameAndLevelText.Text = GamePara.GetSkinTemplate(skin).GetVal("name", "");
        levelInfo.Text = $"{level}级";
        ShowUnlock(roleId, level);
        // Has to come after ShowUnlock, which decides both flags, and before AnimaTask, which
        // hides unlockSkillParent for a while.
        if (!unlockSkillParent.Active && !grooves.Active) propertyParent.AnchoredPosition -= new Vector2(0, FreeHeight / 2);
        closeBT.Clicked += Close;
        closeBT.Interactable = false;
        animaTask = StartRoutine(AnimaTask(roleId, level));
    }

    public void Close()
    {
        if (_closing || animaTask is not null) return;
        _closing = true;
        Get<CanvasGroup>()!.FadeOut().WhenDone(() =>
        {
            SkillWidget.instance?.UnLockNewSkillByRoleLvUp();
            OnCloseEvent?.Invoke();
            closeRequest.Complate(0, null);
            Object.Destroy();
        });
    }

    void ShowUnlock(int roleId, int level)
    {
        var brought = ZMethodTool.Split(GamePara.GetUserLevel(level).GetVal("unlockskill", ""), ',', 0);
        // The first hit wins. At the awakening grade only the awakening is tried; otherwise a
        // skill that the grade brings and that belongs to this hero, then the ultimate at its
        // grade, or else an exclusive skill with this very unlock level. The result may be null,
        // and then the slots are looked at.
        var skill = level == GamePara.awakenSkillUnlockGrade ? GamePara.GetAwakenSkillData(roleId)
            : brought.Select(static id => GamePara.GetSkillConfig(id)).FirstOrDefault(row => row.GetVal("roleid", 0) == roleId)
            ?? (level == GamePara.killSkillUnlockGrade ? GamePara.GetKillSkillData(roleId)
                : GamePara.GetExclusiveSkillData(roleId).Find(row => row.GetVal("unlock_level", 0) == level));
        unlockSkillParent.Active = skill is not null;
        grooves.Active = false;
        Player.showedSkills.UnionWith(brought);
        if (skill is not null)
        {
            var isPassive = level == GamePara.awakenSkillUnlockGrade;
            unlockInfo.Text = isPassive ? skill.GetVal("info", "") : "";
            skillVideo.Object.Active = !isPassive;
            if (!isPassive) skillVideo.Show(CardState.OfSkill(skill.GetVal("id", 0)), isPart: false);
            if (!isPassive) skillQuality.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.global, $"tile-{skill["quality"]}");
            unlockSkillImage.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.skill, skill.GetVal("icon", ""), canNull: true);
            unlockSkillName.Text = skill.GetVal("name", "");
            return;
        }
        var count = GamePara.GetGradeSkillSlotCount(level);
        // The row appears only when the slot count differs from that of the grade before.
        if (count == GamePara.GetGradeSkillSlotCount(level - 1)) return;
        grooves.Active = true;
        // Starts at the newest slot, but at index 3 at the latest, so that six fit below index 9.
        // A count of 3 shows indexes 2 to 7, a count of 7 shows 3 to 8.
        foreach (var index in Enumerable.Range(Math.Min(count - 1, maxSlotIndex - SlotsShown), SlotsShown))
        {
            listSkillSolts.Add(grooveObject.Create(unlockGrooveParent).Get<HeroLvUpUnlockGrooveItem>()!);
            listSkillSolts[^1].Open(index, count);
        }
    }

    IEnumerator AnimaTask(int roleId, int level)
    {
        var (oldHp, hp) = (GamePara.GetRoleHp(level - 1, roleId), GamePara.GetRoleHp(level, roleId));
        var (oldPower, power) = (GamePara.GetHeroAttack(roleId, level - 1), GamePara.GetHeroAttack(roleId, level));
        // The row starts with the old value, which CountUp raises later. With 100 before and 120
        // now it holds 100 and +20.
        health.SetTextValue(oldHp.ToString(), $"+{hp - oldHp}", isCanUpGrade: false);
        attack.SetTextValue(oldPower.ToString(), $"+{power - oldPower}", isCanUpGrade: false);
        var (healthRow, attackRow) = (health.Object.Parent!.Rect, attack.Object.Parent!.Rect);
        // SlideIn moves a part by the same distance relative to where it stands, so this shift has
        // to happen once beforehand; each part then lands on its laid-out place.
        foreach (var slide in slides.Concat([healthRow, attackRow, grooves.Rect, skillVideo.Object.Rect])) slide.AnchoredPosition -= new Vector2(SlideBy, 0);
        // Remembered because the object is hidden until its turn, and its Active can't tell any
        // more.
        var hasSkill = unlockSkillParent.Active;
        unlockSkillParent.Active = false;
        yield return Get<CanvasGroup>()!.FadeIn(Rest);

        heroImage.PlayOnce("win");
        foreach (var (index, slide) in slides.Index())
        {
            SlideIn(slide, index == 0 ? Rest : SlideTime);
            yield return new WaitSeconds(index == 0 ? SlideTime : Beat);
        }
        // Counting starts when the row has arrived, while this routine goes on with the next row,
        // so the two counts overlap.
        SlideIn(healthRow, SlideTime).WhenDone(() => StartRoutine(CountUp(health, oldHp, hp)));
        yield return new WaitSeconds(Beat);
        SlideIn(attackRow, SlideTime).WhenDone(() => StartRoutine(CountUp(attack, oldPower, power)));
        yield return new WaitSeconds(2 * Rest);

        if (hasSkill)
        {
            ZSoundTool.PlaySound(ZSoundTool.S_skill_unlock);
            yield return new WaitSeconds(SlideTime);
            unlockSkillParent.Active = true;
            yield return new WaitSeconds(Rest);
            SlideIn(skillVideo.Object.Rect, SlideTime);
            yield return new WaitSeconds(Rest);
        }
        if (grooves.Active)
        {
            SlideIn(grooves.Rect, SlideTime);
            yield return new WaitSeconds(Rest);
            listSkillSolts.ForEach(static slot => slot.PlayUnLockSkillEff());
            yield return new WaitSeconds(Rest);
        }
        closeBT.Interactable = true;
        animaTask = null;
    }

    static Tween SlideIn(UiRect what, float seconds)
    {
        ZSoundTool.PlaySound(ZSoundTool.S_Effect_Wordfly);
        return what.TweenBy(Prop.AnchoredX, SlideBy, seconds).With(Ease.CircOut);
    }

    /// <summary>Counts to the new value, and then tells the gain.</summary>
    static IEnumerator CountUp(CultivateStateItem row, int old, int now)
    {
        const float Before = .4f, Seconds = .5f;
        // Without a gain the row keeps its value and nextLevel isn't turned on.
        if (now == old) yield break;
        yield return new WaitSeconds(Before);
        ZSoundTool.PlaySound(ZSoundTool.S_Attribute_change);
        for (var time = 0f; time < Seconds;)
        {
            yield return null;
            time += Time.Delta;
            // Capped at 1 so that the last frame lands on the new value. From 100 to 120, a time
            // of .25 gives 110, and .51 gives 120.
            row.currentText.Text = float.Lerp(old, now, Math.Min(time / Seconds, 1)).ToString("0");
        }
        yield return new WaitSeconds(Beat);
        ZSoundTool.PlaySound(ZSoundTool.S_Effect_Wordfly);
        row.nextLevel.Active = true;
        row.nextLevel.Transform.PopIn(SlideTime);
    }
}
