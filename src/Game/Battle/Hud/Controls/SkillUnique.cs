/*
 * Shows how far the hero's anger has filled the ultimate skill, and passes on a press once it is
 * full. Load decides between locked and unlocked, and the unlocked path sets the icon and starts
 * the fill at zero. After that SetSkillEnergy drives everything: it moves the fill and hands
 * fullness to SetFull, which switches the glow, the burst and whether a press counts.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The button of the hero's ultimate skill. It fills with the hero's anger.</summary>
public sealed class SkillUnique : Component, IPointerDown
{
    bool _canClick, _isLock;
    int _skillId;

    /// <summary>The fill in percent.</summary>
    int _lastRate = -1;

    public VStatusController statusController = null!;
    public Image skillIcon = null!;

    /// <summary>The icon in colour, which rises over the grey one.</summary>
    public Image mask = null!;

    public UiRect body = null!;
    public Label lockText = null!;

    /// <summary>Glows while it is full.</summary>
    public SceneObject angerMaxEffect = null!;

    /// <summary>Bursts when it becomes full, and when it is unlocked.</summary>
    public UIParticalEffect angerMaxTipEffect = null!;

    /// <summary>Raised when the button is pressed while full, with the screen point.</summary>
    public event QelEvent<SkillUnique, Vector2>? OnClick;

    public void Load(int skillId)
    {
        // Both fields must be set before the status calls below, which read them for the icon and
        // the energy.
        _skillId = skillId;
        _isLock = GameWidget.Hero!.formation.rolelv < GamePara.killSkillUnlockGrade;
        statusController.Apply("初始状态");
        if (_isLock) SetLockStatus();
        else SetUnlockStatus();
    }

    public void SetLockStatus()
    {
        lockText.Text = Language.Get(1606, GamePara.killSkillUnlockGrade);
        statusController.Apply("未解锁");
    }

    public void SetSkillEnergy(float current, float max)
    {
        // Cut down to whole percent, so 199 of 200 gives 99 and is not yet full. Calls that leave
        // the percentage unchanged end at the next line and restart no tween.
        var rate = Math.Min(100, (int)(current * 100 / max));
        if (_isLock || rate == _lastRate) return;
        var grows = rate > _lastRate;
        _lastRate = rate;
        mask.StopTweens();
        mask.Tween(Prop.Fill, rate / 100f, grows ? .4f : 1);
        if (grows)
        {
            body.StopTweens();
            // A pulse stopped halfway leaves the body enlarged, and the new one would swing back
            // to that size.
            body.LocalScale = Vector3.One;
            body.Tween(Prop.Scale, new(1.03f), .2f).Repeat(2, LoopKind.Yoyo);
        }
        SetFull(current >= max);
    }

    public void ShowAngerMax() => angerMaxEffect.Active = true;

    public void HideAngerMax() => angerMaxEffect.Active = false;

    public void StopUse()
    {
        mask.Object.Active = false;
        SetFull(false);
    }

    /// <summary>The tutorial's show: the lock shakes and bursts.</summary>
    public IEnumerator ShowUnlock()
    {
        yield return body.Shake(Prop.LocalAngles, new Vector3(0, 0, 12), .5f, 20);
        angerMaxTipEffect.Play();
        ZSoundTool.PlaySound("Effect_lvunlock");
        statusController.Apply("初始状态");
        SetUnlockStatus();
        yield return new WaitSeconds(.5f);
    }

    public void OnPointerDown(PointerEvent e)
    {
        if (_isLock) ZUITool.instance!.ShowMessage(1607, GamePara.killSkillUnlockGrade);
        else if (_canClick) OnClick?.Invoke(this, e.Position);
    }

    public void SetUnlockStatus()
    {
        statusController.Apply(GameWidget.IsSpectating ? "观战" : "已解锁");
        skillIcon.Sprite = mask.Sprite = SkillFace.IconOf(GamePara.GetSkillConfig(_skillId, canNull: true).GetVal("icon", ""));
        SetSkillEnergy(0, GamePara.needAnger);
    }

    void SetFull(bool isFull)
    {
        // Only a change passes, so the burst and the sound come once per filling and not with each
        // energy update.
        if (isFull == _canClick) return;
        _canClick = isFull;
        if (isFull)
        {
            angerMaxTipEffect.Play();
            ZSoundTool.PlaySound("bigSkill", ZSoundTool.SoundType.fight);
            ShowAngerMax();
        }
        else
        {
            angerMaxTipEffect.Stop();
            HideAngerMax();
        }
    }
}
