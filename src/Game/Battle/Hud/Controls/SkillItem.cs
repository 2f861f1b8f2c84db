using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A skill's button: what it costs, how long until it can be used, and whether it can be merged.</summary>
public sealed partial class SkillItem : Component
{
    /// <summary>The slot of the legend skill; the ordinary ones count from 1.</summary>
    public const int GeneralSlot = 0;

    const int Placeholder = 10000;

    /// <summary>Canvas units by which the button rises while it is aimed or merged.</summary>
    const float Raise = 16;

    /// <summary>Seconds for which the merge button glitters, and rests.</summary>
    const float GlitterTime = 5;

    static readonly Key[] MergeKeys = [Key.Z, Key.X, Key.C];

    /// <summary>Skills that aim at the hero itself.</summary>
    public static readonly int[] specialSkillIds = [20150, 10090, 80031];

    /// <summary>False while the merge panel is open, which hides the merge buttons.</summary>
    public static bool showMarge = true;

    Tween _anim, _activeAnim, shake;
    QelRoutine? updateTask;
    int _cost, _skillIndex, _nowEnergy;
    float mergeOfferTime;
    bool _isLock, _stopUse, _publicCd, _slotIsUnlock;
    bool _lastCdComplete = true;

    public VStatusController statusController = null!;
    public SkillFace face = null!;
    public Image frame = null!;
    public SceneObject legend = null!;
    public MargeBtn margeBtn = null!;
    public SceneObject margeBtnEf = null!;

    /// <summary>The merge energy; its parent is the whole bar.</summary>
    public Image cdBar = null!;

    /// <summary>Covers what is left of the cool-down, and carries the count.</summary>
    public Image mask = null!;
    public Label text_timer = null!;

    /// <summary>Covers the skill while the hero may not use it.</summary>
    public SceneObject mask03 = null!;

    public Label lockText = null!;

    /// <summary>Flashes: the cool-down is over; a merge is complete.</summary>
    public Particles effecfPos = null!, effect = null!;

    /// <summary>Marks for a sealed skill, a skill that is active, and a skill that is being merged.</summary>
    public SceneObject lockEffect = null!, rect_activeStatus = null!, effBg = null!;

    /// <summary>The part that rises.</summary>
    public UiRect ui = null!;

    /// <summary>The part that dims and shakes.</summary>
    public CanvasGroup canvasGroup = null!;

    [RunTime] public int skillId;
    [RunTime] public NFSkillInfo? skillInfo;

    /// <summary>The tutorial allows no merging.</summary>
    [RunTime] public bool isGuide;

    public event QelEvent<SkillItem>? openSelcetMargeDialog;

    /// <summary>The cool-down is over and the energy is there.</summary>
    bool IsAffordable => _lastCdComplete && _nowEnergy >= _cost;

    bool _CanUse => !IsEmpty(skillId) && IsAffordable && !_stopUse && !_isLock && !skillInfo!.cantUse;

    public static bool IsEmpty(int skillId) => skillId is 0 or Placeholder;

    /// <param name="number">The number key that casts it.</param>
    public void Load(int slot, int number)
    {
        _skillIndex = slot;
        Get<HotKey>()!.BindNumber(number);
        margeBtn.Get<HotKey>()!.Bind(MergeKeys.ElementAtOrDefault(slot - 1));
        NFController.current!.OnSkillInfoChanged -= _OnInfoChange;
        NFController.current.OnSkillInfoChanged += _OnInfoChange;
        _OnInfoChange(slot);
        this.RestartQelTask(ref updateTask, UpdateTask());
    }

    /// <summary>Greys the button while it can't be used.</summary>
    public void SetMaterial(int nowEnergy)
    {
        _nowEnergy = nowEnergy;
        if (!IsEmpty(skillId)) face.SetGrey(!IsAffordable || _isLock || _stopUse);
    }

    public void LockSkill(bool isLock)
    {
        if (IsEmpty(skillId)) return;
        lockEffect.Active = _isLock = isLock;
        SetMaterial(_nowEnergy);
    }

    public void ChangeUIAlpha(bool dim) => canvasGroup.Alpha = dim ? .3f : 1;

    /// <summary>Raises the button, or puts it back.</summary>
    public void UIChange01(bool isMove, bool isShowEffbg)
    {
        _anim.Stop();
        if (isMove) _anim = ui.Tween(Prop.AnchoredY, Raise, .2f);
        else ui.AnchoredPosition = default;
        effBg.Active = isShowEffbg;
    }

    /// <summary>Shakes to ask for use, except during the cool-down that all skills share.</summary>
    public void SetShaking(bool on)
    {
        on &= !IsEmpty(skillId) && (_lastCdComplete || !_publicCd);
        if (on == shake.Active) return;
        shake.Stop();
        canvasGroup.Transform.LocalAngles = default;
        if (on) shake = canvasGroup.Transform.Shake(Prop.LocalAngles, new Vector3(0, 0, 5), 1, 20, 30, fadeOut: false).Repeat();
    }

    public void MargeBtnClick(MargeBtn button)
    {
        if (!IsEmpty(skillId)) openSelcetMargeDialog?.Invoke(this);
    }

    public void HiddenMargeBtn() => margeBtn.Object.Active = false;

    /// <summary>Makes the skill ready, also while the fight stands still.</summary>
    public void EndCoolDown()
    {
        if (skillInfo is not { } skill || GameWidget.Hero is not { } hero) return;
        skill.nowCdTime = hero.publicCooling = 0;
        _SetCd(skill, hero);
    }

    /// <summary>Disables the button for the rest of the fight.</summary>
    public void StopSkillItem()
    {
        Abort();
        _stopUse = true;
        HiddenMargeBtn();
        mask.Object.Active = mask03.Active = false;
        SetMaterial(_nowEnergy);
    }

    protected override void OnWake() => margeBtn.OnClick += MargeBtnClick;

    protected override void OnDestroy() => NFController.current?.OnSkillInfoChanged -= _OnInfoChange;

    void _OnInfoChange(int slot)
    {
        if (slot != _skillIndex || GameWidget.Hero is not { } hero) return;
        var current = hero.skillInfos.ElementAtOrDefault(slot);
        // The player was aiming the old skill.
        if (current?.id != skillId) Abort();
        skillInfo = current;
        skillId = skillInfo?.id ?? 0;
        statusController.Apply("初始状态");
        if (IsEmpty(skillId)) ShowEmptySlot();
        else ShowSkill(skillInfo!, hero);
    }

    void ShowSkill(NFSkillInfo skill, NFRole hero)
    {
        statusController.Apply("有装配技能");
        _cost = (int)MathF.Round(Math.Clamp(skill.cost + skill.otherCost, 0, hero.energyMax));
        face.Show(skill.icon, skill.name, skill.quality, _cost);
        legend.Active = skill.category == NFSkillInfo.Legend;
        SetMaterial(_nowEnergy);
        ChangeUIAlpha(false);
    }

    void ShowEmptySlot()
    {
        var player = ZUserData.instance!;
        var isGeneral = _skillIndex == GeneralSlot;
        var grade = GamePara.GetMainSkillSlotLevel(_skillIndex - 1);
        _slotIsUnlock = isGeneral ? player.FindSystemUnlockInfo(SystemType.传说技能槽位).GetVal("isUnlock", false) : player.heroGrade >= grade;
        lockText.Text = isGeneral ? Language.Get(1610) : Language.Get(1608, grade);
        statusController.Apply(isGeneral ? "传说技能为空" : "普通技能为空");
        statusController.Apply(_slotIsUnlock ? "未装配" : "未解锁");
    }

    IEnumerator UpdateTask()
    {
        while (true)
        {
            yield return null;
            if (_stopUse || IsEmpty(skillId) || GameWidget.Hero is not { } hero) continue;
            var skill = skillInfo!;
            Charge(QelFixedUpdateManager.deltaTime);
            _SetCd(skill, hero);
            mask03.SetActiveWithCheck(hero.CantSkillState || hero.CantBigSkillState && skillId == hero.bigSkillId || skill.cantUse);
            ShowActiveMark(skill.isActive && _lastCdComplete);
            _SetMagePoint(skill, hero.fissionEnergy / GamePara.fissionEnergy);
        }
    }

    /// <summary>Shows the longer of the skill's own cool-down and the shared one. Only its own has a count, and a flash at its end.</summary>
    void _SetCd(NFSkillInfo skill, NFRole hero)
    {
        var own = skill.nowCdTime - QelFixedUpdateManager.time;
        var left = Math.Max(own, hero.publicCooling);
        if (left > 0)
        {
            _publicCd = own < left;
            mask.FillAmount = Math.Min(1, left / (_publicCd ? hero.publicCoolingMax : skill.cd));
            text_timer.Text = _publicCd ? "" : HudNumbers.Seconds(left);
        }
        else if (!_lastCdComplete && !_publicCd)
        {
            ZSoundTool.PlaySound("skill_ready", ZSoundTool.SoundType.fight);
            effecfPos.Play();
        }
        _lastCdComplete = left <= 0;
        mask.Object.SetActiveWithCheck(!_lastCdComplete);
    }

    void ShowActiveMark(bool on)
    {
        if (on == rect_activeStatus.Active) return;
        rect_activeStatus.Active = on;
        _activeAnim.Stop();
        if (on) _activeAnim = rect_activeStatus.Transform.ScaleFrom(0, .8f).Repeat();
    }

    /// <param name="share">Current merge energy as a share of what a merge costs.</param>
    void _SetMagePoint(NFSkillInfo skill, float share)
    {
        var canMerge = skill is { category: not NFSkillInfo.Legend, banMarge: false } && _skillIndex != GeneralSlot && !isGuide && !_isLock
            && GameWidget.haveSkill && GameWidget.canMargeCount < GamePara.canMargeCount;
        cdBar.FillAmount = Math.Min(1, share);
        cdBar.Object.Parent!.SetActiveWithCheck(canMerge && share < 1);
        margeBtn.Object.SetActiveWithCheck(canMerge && share >= 1 && showMarge);
        mergeOfferTime = margeBtn.Object.Active ? mergeOfferTime + QelFixedUpdateManager.deltaTime : 0;
        margeBtnEf.SetActiveWithCheck(mergeOfferTime % (2 * GlitterTime) >= GlitterTime);
    }
}
