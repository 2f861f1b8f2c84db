namespace Keepfall.Game;

/// <summary>Replaces the animation names of the <see cref="RoleSkeletonLayer"/> on its object while the role is in the burst state.</summary>
public sealed class BurstSpecialSkeletonController : Component
{
    RoleSkeletonLayer view = null!;
    bool _isBurst;

    /// <summary>The names are exchanged: the view has this component's, and the fields here hold the view's.</summary>
    bool swapped;

    /// <summary>Loops on the body track.</summary>
    public string specialStandby = "Standby_1";

    /// <summary>Plays between the burst animation and the burst form; may be empty.</summary>
    public string burstSpecialAnim = "Super power_1";

    /// <summary>Replaces every action but the default attack.</summary>
    public string burstSpecialSkill = "skill_1";

    public string normalArmUp = "Standby_1", normalArmDown = "Standby_1", atkAnim = "attack_1", standAtkAnim = "attack_1";
    public string forwardAtkUp = "Forward_1", forwardAtkDown = "Forward_1", backAtkUp = "Back off_1", backAtkDown = "Back off_1";
    public string getHurt1 = "", getHurt2 = "", fell = "", injuredAnim = "";

    protected override void OnWake()
    {
        view = Get<RoleSkeletonLayer>()!;
        view.OnBurstEnd += BurstEnd;
        view.burstAnimComplete += BurstAnimEnd;
        view.burstSpecialAction += () => _isBurst ? burstSpecialSkill : "";
    }

    void BurstAnimEnd(RoleBase.AnimStateStruct? entry)
    {
        // If the burst is already over, BurstEnd has run and nothing would swap the names back.
        if (!view.BoomState || _isBurst) return;
        _isBurst = true;
        if (view.GetAnimation(burstSpecialAnim, canNull: true) is null) ChangeAnimName();
        else view.CutTo(RoleSkeletonLayer.BurstTrack, burstSpecialAnim).Complete += _ => ChangeAnimName();
    }

    void ChangeAnimName()
    {
        // Clearing the tracks would stand a dead role up.
        if (!_isBurst || swapped || view.GetCurrentAnim(RoleSkeletonLayer.DeathTrack) is not null) return;
        SwapNames();
        view.ClearAllLayer();
        view.SetPlayAnim(RoleSkeletonLayer.BodyTrack, specialStandby, loop: true);
    }

    void BurstEnd()
    {
        _isBurst = false;
        if (swapped) SwapNames();
        // The flames of the special standby would show through the normal poses.
        if (view.GetCurrentAnim(RoleSkeletonLayer.BodyTrack)?.animName == specialStandby) view.ClearLayer(RoleSkeletonLayer.BodyTrack);
    }

    void SwapNames()
    {
        swapped = !swapped;
        Swap(ref normalArmUp, ref view.normalArmUp);
        Swap(ref normalArmDown, ref view.normalArmDown);
        Swap(ref atkAnim, ref view.atkAnim);
        Swap(ref standAtkAnim, ref view.standAtkAnim);
        Swap(ref forwardAtkUp, ref view.forwardAtkUp);
        Swap(ref forwardAtkDown, ref view.forwardAtkDown);
        Swap(ref backAtkUp, ref view.backAtkUp);
        Swap(ref backAtkDown, ref view.backAtkDown);
        Swap(ref getHurt1, ref view.getHurt1);
        Swap(ref getHurt2, ref view.getHurt2);
        Swap(ref fell, ref view.fell);
        Swap(ref injuredAnim, ref view.injuredAnim);

        static void Swap(ref string own, ref string other) => (own, other) = (other, own);
    }
}
