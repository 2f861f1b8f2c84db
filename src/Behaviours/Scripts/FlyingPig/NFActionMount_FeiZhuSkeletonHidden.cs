namespace Keepfall.Game;

/// <summary>Of the gifts that hang on the rig's bone "ball", leaves one visible.</summary>
public sealed class NFActionMount_FeiZhuSkeletonHidden : Component
{
    /// <summary>The gift's attachment.</summary>
    public string showBoneName = "";

    protected override void OnWake()
    {
        if (Get<Skeleton>() is not { Rig: { } rig } skeleton) return;
        var ball = rig.FindBone("ball");
        foreach (var data in rig.Slots)
            if (data.Bone == ball && skeleton.Slot(data.Name) is { } slot) slot.Alpha = slot.Attachment == showBoneName ? 1 : 0;
    }
}
