using System.Numerics;

namespace Keepfall.Game;

/// <summary>Plays what an enemy's trees ask for on its rig, over an idle animation, and its death. Place it on the rig's object.</summary>
public class PVEEnemyDestroyAnim : NFDestoryAnim
{
    [Authored]
    public sealed class DataClass
    {
        /// <summary>Seconds by which the death delays the unit's final stop.</summary>
        public float desTime = 1;
        public string desAnim = "die1", idleAnim = "Standby";
    }

    const int IdleTrack = 1, ActionTrack = 2, StayTrack = 3, DeathTrack = 6;

    static readonly char[] separators = [',', '|', '\\', '/'];

    public DataClass data = new();

    protected Skeleton? anim { get; private set; }

    public override void Init()
    {
        base.Init();
        anim?.Clear(DeathTrack);
        anim?.Play(IdleTrack, data.idleAnim, loop: true);
    }

    protected override void Wake()
    {
        anim = Object.FindBelow<Skeleton>(inactiveToo: true);
        unit.OnPlayAnim += PlayAnim;
        unit.OnPlayStayAnim = PlayStayAnim;
    }

    protected override void PlayDestroy(NFDestroyEvent? e)
    {
        anim?.Play(DeathTrack, data.desAnim);
        HoldFor(data.desTime);
    }

    /// <summary>Plays a list of animations one after the other. Only the last one loops.</summary>
    void PlayAnim(string names, Vector3 angle, bool loop, bool stop, float speed) => PlayList(ActionTrack, names, loop, stop);

    QelEvent? PlayStayAnim(string names, bool loop, QelEvent? _, bool stop)
    {
        var played = PlayList(StayTrack, names, loop, stop);
        return () =>
        {
            if (anim?.Playing(StayTrack) is { } now && played.Contains(now)) anim.Clear(StayTrack);
        };
    }

    List<Playback> PlayList(int track, string names, bool loop, bool stop)
    {
        if (anim is null) return [];
        anim.Clear(track);
        List<Playback> played = [];
        var list = names.Split(separators, StringSplitOptions.RemoveEmptyEntries);
        foreach (var (i, name) in list.Index())
        {
            var loops = loop && i == list.Length - 1;
            if ((i == 0 ? anim.Play(track, name, loops) : anim.Queue(track, name, loops)) is { } playback) played.Add(playback);
        }
        if (!loop && !stop) anim.QueueNothing(track);
        return played;
    }
}
