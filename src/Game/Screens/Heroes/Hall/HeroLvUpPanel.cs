using System.Collections;
using System.Numerics;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The show after a grade-up: the gains, and the skill or slot that the grade opens.</summary>
public sealed class HeroLvUpPanel : QelSingleton<HeroLvUpPanel>
{
    const int SlotsShown = 6, maxSlotIndex = 9;
    const float SlideBy = 1000;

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

    /// <summary>What slides in, in this order.</summary>
    public List<UiRect> slides = [];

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
        var skill = level == GamePara.awakenSkillUnlockGrade ? GamePara.GetAwakenSkillData(roleId)
            : level == GamePara.killSkillUnlockGrade ? GamePara.GetKillSkillData(roleId)
            : GamePara.GetExclusiveSkillData(roleId).Find(row => row.GetVal("unlock_level", 0) == level);
        unlockSkillParent.Active = skill is not null;
        grooves.Active = false;
        Player.showedSkills.UnionWith(ZMethodTool.Split(GamePara.GetUserLevel(level).GetVal("unlockskill", ""), ',', 0));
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
        if (count == GamePara.GetGradeSkillSlotCount(level - 1)) return;
        grooves.Active = true;
        foreach (var index in Enumerable.Range(Math.Min(count - 1, maxSlotIndex - SlotsShown), SlotsShown))
        {
            listSkillSolts.Add(grooveObject.Create(unlockGrooveParent).Get<HeroLvUpUnlockGrooveItem>()!);
            listSkillSolts[^1].Open(index, count);
        }
    }

    IEnumerator AnimaTask(int roleId, int level)
    {
        (CultivateStateItem Row, int Old, int New)[] gains =
        [
            (health, GamePara.GetRoleHp(level - 1, roleId), GamePara.GetRoleHp(level, roleId)),
            (attack, GamePara.GetHeroAttack(roleId, level - 1), GamePara.GetHeroAttack(roleId, level)),
        ];
        foreach (var (row, old, now) in gains) row.SetTextValue(old.ToString(), $"+{now - old}", isCanUpGrade: false);
        foreach (var slide in slides) slide.AnchoredPosition -= new Vector2(2 * SlideBy, 0);
        yield return Get<CanvasGroup>()!.FadeIn();

        heroImage.PlayOnce("win");
        foreach (var slide in slides)
        {
            ZSoundTool.PlaySound(ZSoundTool.S_Effect_Wordfly);
            slide.TweenBy(Prop.AnchoredX, 2 * SlideBy, .3f);
            yield return new WaitSeconds(.1f);
        }
        yield return new WaitSeconds(.3f);

        ZSoundTool.PlaySound(ZSoundTool.S_Attribute_change);
        var done = 0f;
        while (done < 1)
        {
            yield return null;
            done = Math.Min(1, done + 2 * Time.Delta);
            foreach (var (row, old, now) in gains) row.SetTextValue(float.Lerp(old, now, done).ToString("0"), row.upGradeText.Text, done >= 1);
        }
        if (unlockSkillParent.Active) ZSoundTool.PlaySound(ZSoundTool.S_skill_unlock);
        listSkillSolts.ForEach(static slot => slot.PlayUnLockSkillEff());
        yield return new WaitSeconds(.3f);
        closeBT.Interactable = true;
        animaTask = null;
    }
}
