using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>How a hero reacts to damage: anger, hurt animations, the armour burst and lost stars.</summary>
public sealed partial class NFRole
{
    const int LightHurt = 1, HeavyHurt = 2;

    /// <summary>Seconds over which damage adds up to a reaction.</summary>
    const float HurtWindow = 1.5f;

    public Material? explosiveArmorMaterial;

    /// <summary>Anger per percent of maximum health lost.</summary>
    [RunTime] public float harmToAngerRate = 1;

    /// <summary>Stars lost, 0 to 3.</summary>
    [RunTime] public int hpStar;

    readonly List<(float Time, float Harm)> getHurmTimeLine = [];
    float lastLightAnimTime, lastHeavyAnimTime, lastExplosiveArmorEffectTime;
    Routine? waitStartHPShowTask;

    /// <summary>Suppresses the fight's star-changed event.</summary>
    [RunTime] public bool ForceNotShowHpStar { get; set; }

    public void HpStarChange(int hpStar, bool trriggerEffect)
    {
        // The killing hit may cross a star threshold too, which the tree reports a moment later; ignore that.
        if (hpStar == this.hpStar || dying && hpStar < Stars) return;
        this.hpStar = hpStar;
        if (trriggerEffect && !ForceNotShowHpStar) NFFight.current?.RaiseStarChanged(this, hpStar);
        NFCollect.Instance?.needUpdate = true;
        if (Object.FindBelow<NFProgressBarManager>() is not { } bars || !Object.ActiveInScene) return;
        StopRoutine(waitStartHPShowTask);
        waitStartHPShowTask = StartRoutine(WaitStartHPShowTask(bars));
    }

    /// <summary>The sound of the skin's armour breaking, else the common one.</summary>
    public void PlayArmorSound()
    {
        if (explosiveArmorSoundName.Length > 0) ZSoundTool.PlaySound(explosiveArmorSoundName);
        else ZSoundTool.PlaySound(ZSoundTool.S_PVP_thump, ZSoundTool.SoundType.fight);
    }

    /// <summary>Effects and sound of a heavy hit, at most once a second.</summary>
    public void ShowExplosiveArmorEffect()
    {
        if (QelFixedUpdateManager.time - lastExplosiveArmorEffectTime < 1) return;
        lastExplosiveArmorEffectTime = QelFixedUpdateManager.time;
        PlayArmorSound();

        var shout = GetEffectFirst(NFResType.Record, "RoleGetHit" + Rng.Range(1, 5));
        if (EffectManager.current is not { } effects || NFFight.current is not { } fight) return;
        var at = heart!.Position;
        if (shout is not null && effects.CreateEffect(shout, at + new Vector3(OnLeftTeam ? -2 : 2, 1, 0), Quaternion.Identity, fight.Transform) is { } text)
            text.Transform.LocalScale = new(ViewDepth.Mirrored ? -1 : 1, 1, 1);
        effects.CreateEffectNoRet(EffectManager.E_Hero_thump_gethit, at, Quaternion.Identity, heart);
        var burst = effects.CreateEffect(EffectManager.E_Hero_ExplosiveArmor_gethit, at, Quaternion.Identity, heart);
        if (explosiveArmorMaterial is not null && burst is { Object.ChildCount: > 0 })
            burst.Object.Child(0).Get<Particles>()?.Material = explosiveArmorMaterial;
    }

    /// <summary>Handles <c>OnHarm</c>, which is raised before dodges, critical hits and immunities change the damage.</summary>
    void GetHarm(NFHarmEvent target)
    {
        if (!CanAnimate || target.value <= 0) return;
        var share = target.value / maxHp;
        anger += harmToAngerRate * share * 100 * GetStatusP<float>(StatusType.ANGERRATE);
        if (IsControlled) ZUITool.Vibrate(VibrationFor(share));

        // The attacker's "back" can set the reaction: -1 for none, 0 to let the damage decide.
        var reaction = target.from?.unit.Live()?.GetDefP("back", 0) ?? 0;
        if (reaction == 0)
        {
            AddHurmToHarmTimeLine(QelFixedUpdateManager.time, target.value);
            reaction = CheckAndRestHarmTimeLine(QelFixedUpdateManager.time);
        }
        if (reaction == HeavyHurt) ShowExplosiveArmorEffect();
        if (reaction is not (0 or -1)) roleBase?.SetHurt(reaction);
    }

    static VibrateType VibrationFor(float healthShare) => healthShare switch
    {
        < .04f => VibrateType.微弱,
        < .1f => VibrateType.弱,
        < .25f => VibrateType.中等,
        < .5f => VibrateType.较强,
        _ => VibrateType.强,
    };

    void AddHurmToHarmTimeLine(float time, float harm)
    {
        if (getHurmTimeLine is [.., var last] && last.Time == time) getHurmTimeLine[^1] = (time, last.Harm + harm);
        else getHurmTimeLine.Add((time, harm));
    }

    /// <summary>Picks the hurt animation for the damage since the last one of its kind, within <see cref="HurtWindow"/>. Returns 0 for none.</summary>
    int CheckAndRestHarmTimeLine(float time)
    {
        lastLightAnimTime = Math.Max(lastLightAnimTime, time - HurtWindow);
        lastHeavyAnimTime = Math.Max(lastHeavyAnimTime, time - HurtWindow);
        // lastHeavyAnimTime is never the later one, so these entries count for neither animation.
        while (getHurmTimeLine is [var oldest, ..] && oldest.Time <= lastHeavyAnimTime) getHurmTimeLine.RemoveAt(0);
        float light = 0, heavy = 0;
        foreach (var (at, harm) in getHurmTimeLine)
        {
            heavy += harm;
            if (at > lastLightAnimTime) light += harm;
        }
        if (heavy > GamePara.harmAnim2 * maxHp)
        {
            lastLightAnimTime = lastHeavyAnimTime = time;
            return HeavyHurt;
        }
        if (light <= GamePara.harmAnim1 * maxHp) return 0;
        lastLightAnimTime = time;
        return LightHurt;
    }

    IEnumerator WaitStartHPShowTask(NFProgressBarManager bars)
    {
        while (bars.GetDefaultBar() is not { inited: true }) yield return null;
        bars.GetDefaultBar()!.SetData(new object[] { "hpStart", hpStar });
    }
}
