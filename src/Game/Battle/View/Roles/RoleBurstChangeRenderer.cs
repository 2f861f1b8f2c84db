using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Switches the role on its object between the normal and the burst (awakened) look, with the sounds and effects that go with it.</summary>
public abstract class RoleBurstChangeRenderer : Component
{
    /// <summary>How far the blast is moved towards the camera, in world units.</summary>
    const float InFront = 1.5f;

    RoleBase? roleBase;
    Held<FightEffect> burstStayFE;
    Routine? burstTask;

    /// <summary>Whether the running switch ends in the burst look.</summary>
    bool setBurstState;

    /// <summary>Seconds from the hard hit to the burst animation, and from there to the change of look.</summary>
    public float waitTimeSetHurt, waitTimeChangeTexture;

    NFRole? Role => roleBase?.role.Live();

    /// <param name="animCB">Starts the view's burst animation.</param>
    public void StartBurst(Action? animCB)
    {
        setBurstState = true;
        burstTask?.Stop();
        burstTask = StartRoutine(SwitchTask(animCB));
    }

    public void EndBurst()
    {
        setBurstState = false;
        if (burstTask is not { Running: true }) ChangeTextures(false);
    }

    public virtual void ChangeTextures(bool burstState)
    {
        if (!burstState) StopStayEffect();
        else if (Role is { AwakeningBuff: { } buff } role) Announce(role, buff);
    }

    public void PlayArmorSound() => Role?.PlayArmorSound();

    protected override void OnWake()
    {
        roleBase = Get<RoleBase>();
        roleBase?.OnBurstStart += StartBurst;
        roleBase?.OnBurstEnd += EndBurst;
    }

    /// <summary>Gives each skeleton the skin at its index; those without one keep theirs.</summary>
    protected static void SetSkins(Skeleton[] skeletons, string[] skins)
    {
        foreach (var (skeleton, skin) in skeletons.Zip(skins))
            if (skin != "") skeleton.SkinName = skin;
    }

    IEnumerator SwitchTask(Action? animCB)
    {
        PlayArmorSound();
        roleBase?.SetHurt(2);
        if (waitTimeSetHurt > 0) yield return new WaitSeconds(waitTimeSetHurt);
        animCB?.Invoke();
        if (waitTimeChangeTexture > 0) yield return new WaitSeconds(waitTimeChangeTexture);
        ChangeTextures(setBurstState);
    }

    /// <summary>Plays the awakening's sounds, its blast and the effect that stays on the role.</summary>
    void Announce(NFRole role, NFUnit buff)
    {
        ZSoundTool.PlaySound(buff.GetSound(NFResType.Record, "burst").FirstOrDefault(), ZSoundTool.SoundType.fight);
        if (!role.heroJueXingSoundName.IsNullOrEmpty()) ZSoundTool.PlayHeroSound(role.heroJueXingSoundName, type: ZSoundTool.SoundType.ui);

        var anchor = buff.buffPos ?? buff.Transform;
        if (buff.GetEffectFirst(NFResType.Record, "burstBoom") is { } boom)
        {
            var towardsCamera = NFController.current?.role.Live()?.team is { type: not TeamType.Left } ? InFront : -InFront;
            EffectManager.current?.CreateEffectNoRet(boom, buff.Transform.Position + new Vector3(0, 0, towardsCamera), Quaternion.Identity, anchor);
        }
        if (buff.GetEffectFirst(NFResType.Record, "burstStay") is not { } stay) return;
        StopStayEffect();
        burstStayFE = EffectManager.current?.CreateEffect(stay, anchor.Position, Quaternion.Identity, anchor).Hold() ?? default;
    }

    void StopStayEffect() => burstStayFE.Value?.MyStop();
}
