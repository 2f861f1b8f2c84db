using System.Numerics;

namespace Keepfall.Game;

/// <summary>Forwards the unit's animation requests to the hero's view, and looks up the sounds of its skin.</summary>
public sealed partial class NFRole
{
    /// <summary>The big skill's animation, which is never tilted by the aim.</summary>
    const string BigSkillAction = "bisha1";

    [RunTime] public string explosiveArmorSoundName = "";

    /// <summary>The voice of the awakening, played by the view.</summary>
    [RunTime] public string heroJueXingSoundName = "";

    bool CanAnimate => Active && GetInfo() is { destroyed: false };

    /// <summary>A column of the skin's row; empty without a row.</summary>
    public string SkinSound(string column) =>
        (skinID > 0 ? GamePara.GetSkinTemplate(skinID) : roleid > 0 ? GamePara.GetHeroDefualtSkin(roleid) : null).GetVal(column, "")!;

    /// <param name="angle">From the attack point towards the target.</param>
    public override void PlayAnim(string? action, Vector3 angle, bool isLoop, bool isStop, float playSpeed)
    {
        if (!CanAnimate || action.IsNullOrEmpty()) return;
        base.PlayAnim(action, angle, isLoop, isStop, 1);
        roleBase?.Attack(action, action == BigSkillAction ? 0 : AimAlong(angle.XY()), playSpeed);
    }

    public override void PlayAnimSequence(int layer, string[] actions, float angle, bool isLoop) => roleBase?.AttackSequence(actions, isLoop, angle, layer);

    public override void ClearAnimLayer(int layer) => roleBase?.ClearLayer(layer);

    public override QelEvent? PlayStayAnim(string? action, bool loop, bool isStop)
    {
        if (!CanAnimate || action.IsNullOrEmpty()) return null;
        try
        {
            return roleBase?.StayAttack(action, loop);
        }
        catch (Exception e)
        {
            Log.Error(this, e);
            return null;
        }
    }

    public override void FlashWhiteRate(float rate)
    {
        base.FlashWhiteRate(rate);
        roleBase?.FlashWhiteRate(rate);
    }

    public override void PlaySpasticity() => roleBase?.SetHurt(LightHurt);

    public override void PlayFallDownAnim()
    {
        roleBase?.PlayFell();
        base.PlayFallDownAnim();
    }

    public override void PlayVertigoAnim()
    {
        roleBase?.PlayVertigo();
        base.PlayVertigoAnim();
    }

    public override void StopPlayVertigoAnim()
    {
        roleBase?.StopVertigo();
        base.StopPlayVertigoAnim();
    }

    void StartLook()
    {
        if (roleBase is RoleSkeletonLayer skeletal)
        {
            roleGhostControl ??= skeletal.CloneGhost();
            roleGhostControl?.Object.Active = false;
        }
        if (FightType == GamePara.FIGHT_TYPE_DEADBALL) Transform.LocalScale *= .8f;
        heroJueXingSoundName = SkinSound("hero_juexing");
        explosiveArmorSoundName = SkinSound("hero_armor_sound");
    }
}
