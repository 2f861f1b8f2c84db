using System.Numerics;

namespace Keepfall.Game;

/// <summary>Animates the mushroom gunner, and gives it back the pieces that it lost in its last death.</summary>
public sealed class NFActionMount_20053Anim : UnitScript
{
    const int MainTrack = 2, DeathTrack = 3;
    const string Idle = "Standby";

    readonly Dictionary<SkeletonSlot, string> catchAttachmentDic = [];
    Skeleton sa = null!;

    /// <summary>Slots to restore at each start. The list ends at the first that is missing or empty.</summary>
    public string[] showSlotNames = [];

    protected override void Wake()
    {
        sa = Object.FindBelow<Skeleton>(inactiveToo: true)!;
        unit.OnPlayAnim += PlayAnim;
        foreach (var name in showSlotNames)
        {
            if (sa.Slot(name) is not { Attachment: { } attachment } slot) break;
            catchAttachmentDic[slot] = attachment;
        }
    }

    protected override void Begin()
    {
        sa.Play(MainTrack, Idle, loop: true);
        sa.Clear(DeathTrack);
        foreach (var (slot, attachment) in catchAttachmentDic)
        {
            slot.Attachment = attachment;
            slot.Alpha = 1;
        }
    }

    protected override void Die(NFDestroyEvent? e) => sa.Play(DeathTrack, "die1");

    void PlayAnim(string animName, Vector3 angle, bool loop, bool stop, float speed)
    {
        if (!Life.Alive) return;
        sa.Play(MainTrack, animName, loop);
        sa.Queue(MainTrack, Idle, loop: true);
    }
}
