using System.Numerics;

namespace Keepfall.Engine;

/// <summary>
/// A skeletal character. Animations play on numbered tracks, higher ones overriding lower ones and the rest pose. It also animates headless; a
/// <see cref="SkeletonVisual"/> on the same object draws it.
/// </summary>
public sealed class Skeleton : Component
{
    public const int Tracks = 32;

    static readonly RigPose Below = new(), Mixed = new();

    readonly SkeletonTracks tracks = new();
    readonly RigPose pose = new();
    readonly List<BoneFollower> followers = [];
    SkeletonSlot[] slots = [];
    SkeletonBone?[] bones = [];
    Matrix3x2[] places = [];
    bool outdated = true;
    double waiting;

    /// <summary>The first of the playbacks without an animation that are over, each with the next. Nobody else holds one, so they are used again.</summary>
    Playback? spare;

    static Skeleton() => World.OnReset(static () => UpdateInterval = 1);

    /// <summary>Skeletons update every this many frames, to save work on slow machines. Those with bone followers update every frame.</summary>
    public static int UpdateInterval { get; set; } = 1;

    /// <summary>Raised for an animation event, with its name and the playback.</summary>
    public event Action<string, Playback>? Happened;

    public RigData? Rig
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Restart();
        }
    }

    /// <summary>Falls back to the rig's first skin.</summary>
    public string SkinName
    {
        get;
        set
        {
            field = value;
            Skin = Rig?.FindSkin(value) ?? Rig?.Skins[0];
            Outdate();
        }
    } = "";

    /// <summary>The initial animation, looped on track 0.</summary>
    public string Animation { get; set; } = "";

    /// <summary>0 freezes it.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Default cross-fade between animations, in seconds.</summary>
    public float Mix { get; set; } = .1f;

    public RigSkin? Skin { get; private set; }

    /// <summary>Incremented for each new pose, so that the visual knows to rebuild.</summary>
    internal int Version { get; private set; }

    internal ReadOnlySpan<SkeletonSlot> Slots => slots;

    public RigAnimation? FindAnimation(string name) => Skin?.Animations.GetValueOrDefault(name);

    /// <summary>Replaces the track's animation now and drops its queue. An unknown name is logged and gives null.</summary>
    public Playback? Play(int track, string animation, bool loop = false)
    {
        var next = Make(animation, loop);
        if (next is not null) tracks.Play(track, next);
        return next;
    }

    /// <summary>Plays an animation after the last one of the track: when that one's pass ends, or <paramref name="delay"/> seconds after it started.</summary>
    public Playback? Queue(int track, string animation, bool loop = false, float delay = 0)
    {
        var next = Make(animation, loop);
        if (next is not null) tracks.Queue(track, next, delay);
        return next;
    }

    /// <summary>Fades the track out over <paramref name="mix"/> seconds.</summary>
    public void PlayNothing(int track, float mix = 0) => tracks.Play(track, Nothing(mix));

    /// <summary>Fades the track out after its last animation, or <paramref name="delay"/> seconds after that one started.</summary>
    public void QueueNothing(int track, float mix = 0, float delay = 0) => tracks.Queue(track, Nothing(mix), delay);

    /// <summary>Plays an animation over the lower tracks, then lets go of its track.</summary>
    public Playback? Overlay(int track, string animation, bool loop = false)
    {
        var playback = Play(track, animation, loop);
        QueueNothing(track);
        return playback;
    }

    public Playback? Playing(int track) => tracks[track];

    public void Clear(int track)
    {
        tracks.Clear(track);
        Outdate();
    }

    public void ClearAll()
    {
        tracks.ClearAll();
        Outdate();
    }

    /// <summary>Clears all tracks and resets the slots to the rest pose.</summary>
    public void Restart()
    {
        tracks.ClearAll();
        Skin = Rig?.FindSkin(SkinName) ?? Rig?.Skins[0];
        slots = Rig is null ? [] : [.. Rig.Slots.Select((slot, i) => new SkeletonSlot(this, slot, i))];
        bones = new SkeletonBone?[Rig?.Bones.Length ?? 0];
        places = new Matrix3x2[bones.Length];
        if (Rig is not null) pose.Fit(Rig);
        Outdate();
        if (Running) PlayFirst();
    }

    public SkeletonSlot? Slot(string name) => RigNameSearch.Find(slots, name, static slot => slot.Name);

    public SkeletonBone? Bone(string name) => Rig?.FindBone(name) is { } index and >= 0 ? BoneAt(index) : null;

    internal SkeletonBone BoneAt(int index) => bones[index] ??= new(this, index);

    internal void Outdate() => outdated = true;

    internal void Tell(string happening, Playback by) => Happened?.Invoke(happening, by);

    internal Matrix3x2 PlaceOf(int bone)
    {
        Refresh();
        return places[bone];
    }

    /// <summary>The bone's matrix in the last computed pose; identity for -1.</summary>
    internal Matrix3x2 LastPlaceOf(int bone) => bone < 0 ? Matrix3x2.Identity : places[bone];

    internal int Shown(int slot)
    {
        Refresh();
        return slots[slot].Choose(pose.Slots[slot].Attachment);
    }

    internal ref readonly SlotPose SlotAt(int slot) => ref pose.Slots[slot];

    internal void Add(BoneFollower follower)
    {
        followers.Add(follower);
        Outdate();
    }

    internal void Remove(BoneFollower follower)
    {
        followers.Remove(follower);
        Outdate();
    }

    /// <summary>Recomputes the pose if it is outdated.</summary>
    internal void Refresh()
    {
        if (!outdated || Rig is null) return;
        outdated = false;
        Version++;
        pose.RestBones();
        for (var i = 0; i < slots.Length; i++) pose.Slots[i] = new() { Color = Vector4.One, Attachment = slots[i].Own, Order = -1 };
        foreach (var playing in tracks.Playing)
            if (playing is not null) Apply(playing);
        PlaceBones();
    }

    protected override void OnWake()
    {
        Object.GetOrAdd<SkeletonVisual>();
        PlayFirst();
    }

    protected override void OnMotion()
    {
        waiting += Time.ExactDelta * Speed;
        // Game rules read the points that follow bones, so those must not depend on the frame rate or the object's id.
        if (followers.Count == 0 && (Time.Frame + Id) % UpdateInterval != 0) return;
        if (waiting != 0) tracks.Advance(waiting);
        if (tracks.Any && waiting != 0) Outdate();
        waiting = 0;
        if (followers.Count == 0) return;
        foreach (var follower in followers) follower.Read();
        Refresh();
        foreach (var follower in followers) follower.Write();
    }

    void PlayFirst()
    {
        if (Rig is not null && Animation != "" && tracks[0] is null) Play(0, Animation, loop: true);
    }

    /// <summary>Takes back a playback that has left its track and faded out.</summary>
    internal void Reuse(Playback over)
    {
        if (over.Animation is null) (over.Next, spare) = (spare, over);
    }

    Playback Nothing(float mix)
    {
        if (spare is not { } next) return new(this, "", null, false, mix);
        spare = next.Next;
        next.Reset(mix);
        return next;
    }

    Playback? Make(string name, bool loop)
    {
        if (FindAnimation(name) is { } animation)
        {
            Outdate();
            return new(this, name, animation, loop, Mix);
        }
        Log.Error($"{Object.Path}: {(Rig is null ? "the skeleton has no rig for" : $"rig {Rig.Name} has no")} animation '{name}'");
        return null;
    }

    void Apply(Playback playing)
    {
        if (playing.Before is not { } before)
        {
            if (playing.Animation is { } animation && playing.Weight > 0) pose.Apply(animation, playing.Place, playing.Weight);
            return;
        }
        // Old and new each go over the pose below, then one fades into the other.
        Below.Fit(Rig!);
        Mixed.Fit(Rig!);
        Below.CopyFrom(pose);
        Apply(before);
        Mixed.CopyFrom(Below);
        if (playing.Animation is { } taking && playing.Weight > 0) Mixed.Apply(taking, playing.Place, playing.Weight);
        pose.Blend(Mixed, playing.MixShare);
    }

    void PlaceBones()
    {
        var rest = Skin!.Bones;
        for (var i = 0; i < rest.Length; i++)
        {
            ref var bone = ref pose.Bones[i];
            var scale = rest[i].Scale * bone.Scale;
            var (sin, cos) = MathF.SinCos((rest[i].Rotate + bone.Turn + (bones[i]?.Turn ?? 0)) * (MathF.PI / 180));
            var joint = rest[i].Joint + bone.Move + (bones[i]?.Shift ?? default);
            var local = new Matrix3x2(cos * scale.X, sin * scale.X, -sin * scale.Y, cos * scale.Y, joint.X, joint.Y);
            places[i] = rest[i].Parent < 0 ? local : local * places[rest[i].Parent];
            foreach (var follower in followers)
                if (follower.Leads(i)) places[i] = follower.Lead(rest[i].Parent < 0 ? Matrix3x2.Identity : places[rest[i].Parent]);
        }
    }
}
