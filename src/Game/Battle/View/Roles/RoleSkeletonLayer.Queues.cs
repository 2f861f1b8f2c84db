namespace Keepfall.Game;

/// <summary>The queue of each track, the lookup of animations and the choice of the visible skeleton.</summary>
public sealed partial class RoleSkeletonLayer
{
    /// <summary>An entry of a track's queue.</summary>
    public sealed class AnimPlayStateStruct(int layer, string? animName, bool loop, KeyedCurve? timeScaleCurve = null)
        : AnimStateStruct(layer, animName, loop, timeScaleCurve)
    {
        /// <summary>Null until the entry is started.</summary>
        public Playback? current { get; private set; }

        public Skeleton? skeleton => current?.Skeleton;

        /// <summary>A non-looping entry has reached its end, or was cleared off the skeleton.</summary>
        public bool isEnd => !loop && current is { } playing && (!playing.Playing || playing.Time >= playing.Last - 1e-5f);

        internal void Start(Skeleton on)
        {
            current = on.Play(layer, animName!, loop);
            UpdateSpeed();
        }

        internal void UpdateSpeed() => current!.Speed = timeScaleCurve?.At(current.Last > 0 ? current.Time / current.Last : 1) ?? playSpeed;
    }

    readonly List<AnimPlayStateStruct>?[] layerPlayAnimQueueDic = new List<AnimPlayStateStruct>?[Skeleton.Tracks];
    readonly HashSet<string> reportedMissing = [];

    public override AnimStateStruct BaseSetPlayAnim(int layer, string animName, bool loop, KeyedCurve? timeScaleCurve = null) =>
        SetPlayAnim(layer, animName, loop, timeScaleCurve);

    public override AnimStateStruct BaseSetEmptyPlayAnim(int layer) => SetEmptyPlayAnim(layer);

    public override AnimStateStruct BaseAddPlayAnim(int layer, string animName, bool loop) => AddPlayAnim(layer, animName, loop);

    public override AnimStateStruct BaseAddEmptyPlayAnim(int layer) => AddEmptyPlayAnim(layer);

    /// <summary>Completes all that the track has queued and starts this animation at once. Alone in its queue it holds its last pose.</summary>
    /// <param name="layer">From 0 to 31.</param>
    public AnimPlayStateStruct SetPlayAnim(int layer, string animName, bool loop, KeyedCurve? timeScaleCurve = null) =>
        Replace(new(layer, animName, loop, timeScaleCurve));

    public AnimPlayStateStruct SetEmptyPlayAnim(int layer) => Replace(new(layer, null, false));

    public AnimPlayStateStruct AddPlayAnim(int layer, string animName, bool loop) => Append(new(layer, animName, loop));

    /// <summary>Clears the track when the entries before have played.</summary>
    public AnimPlayStateStruct AddEmptyPlayAnim(int layer) => Append(new(layer, null, false));

    /// <summary>Lets the track fade out on every skeleton.</summary>
    /// <param name="removeDicLayer">Also completes and empties its queue.</param>
    public void ClearAnim(int layer, bool removeDicLayer)
    {
        foreach (var skeleton in skeletonAnimas)
            if (skeleton.Playing(layer)?.Animation is not null) skeleton.PlayNothing(layer, skeleton.Mix);
        if (!removeDicLayer || layerPlayAnimQueueDic[layer] is not { Count: > 0 } queue) return;
        // Handlers may queue anew on this track.
        var dropped = queue.ToArray();
        queue.Clear();
        foreach (var entry in dropped) entry.OnComplete();
    }

    public override void ClearLayer(int layer) => ClearAnim(layer, removeDicLayer: true);

    public void ClearAllLayer()
    {
        for (var layer = 0; layer < Skeleton.Tracks; layer++)
            if (layerPlayAnimQueueDic[layer] is not null) ClearLayer(layer);
    }

    public AnimPlayStateStruct? GetCurrentAnim(int layer) => layerPlayAnimQueueDic[layer] is [var head, ..] ? head : null;

    /// <summary>Starts the head of the track's queue, or moves on when it has ended and another waits.</summary>
    public void UpdateLayer(int layer)
    {
        if (layerPlayAnimQueueDic[layer] is not [var head, ..] queue) return;
        var started = head.current is not null;
        if (started)
        {
            head.UpdateSpeed();
            if (!head.isEnd || queue.Count < 2) return;
        }
        else if (head.animName is null)
        {
            ClearAnim(layer, removeDicLayer: false);
        }
        else if (GetAnimationSkeleton(head.animName, canNull: false) is { } skeleton)
        {
            head.Start(skeleton);
            return;
        }
        queue.RemoveAt(0);
        head.OnComplete();
        if (started) UpdateLayer(layer);
    }

    /// <summary>Shows and runs only the skeleton that plays the highest track with any weight.</summary>
    public void UpdateShow()
    {
        if (skeletonAnimas.Length < 2) return;
        for (var layer = Skeleton.Tracks - 1; layer >= 0; layer--)
        {
            if (Started(layer) is not { Weight: > 0, Skeleton: var shown }) continue;
            foreach (var skeleton in skeletonAnimas)
            {
                skeleton.Enabled = skeleton == shown;
                skeleton.Get<SkeletonVisual>()?.Enabled = skeleton == shown;
            }
            return;
        }
    }

    /// <summary>The first skeleton that has the animation.</summary>
    /// <param name="canNull">A missing animation is expected; otherwise it is logged, once for each name.</param>
    public Skeleton? GetAnimationSkeleton(string animName, bool canNull)
    {
        foreach (var skeleton in skeletonAnimas)
            if (skeleton.FindAnimation(animName) is not null) return skeleton;
        if (!canNull && reportedMissing.Add(animName)) Log.Error($"无法找到动画(GetAnimationSkeleton):{animName}\r\n{Object.GetPath()}");
        return null;
    }

    /// <inheritdoc cref="GetAnimationSkeleton"/>
    public RigAnimation? GetAnimation(string animName, bool canNull) => GetAnimationSkeleton(animName, canNull)?.FindAnimation(animName);

    /// <summary>The variant for the arm's direction, else the plain name; null when neither exists.</summary>
    public string? GetAnimationName(string animName, ArmForwardType armForwardType)
    {
        var variant = animName + armForwardType switch
        {
            ArmForwardType.Up => "_U",
            ArmForwardType.Middle => "_M",
            ArmForwardType.Down => "_D",
            _ => "",
        };
        return Has(variant) ? variant : Has(animName) ? animName : null;
    }

    /// <summary>Logs what each track of each skeleton plays, with its weight.</summary>
    public void DebugStatus()
    {
        foreach (var skeleton in skeletonAnimas)
            for (var layer = 0; layer < Skeleton.Tracks; layer++)
                if (skeleton.Playing(layer) is { } playing) Log.Info($"{skeleton.Name}  {layer}:{playing.Name}|{playing.Weight}");
    }

    protected override void OnFrame()
    {
        for (var layer = 0; layer < Skeleton.Tracks; layer++) UpdateLayer(layer);
        UpdateShow();
    }

    bool Has(string animName) => GetAnimationSkeleton(animName, canNull: true) is not null;

    Playback? Started(int layer) => GetCurrentAnim(layer)?.current;

    AnimPlayStateStruct Append(AnimPlayStateStruct entry)
    {
        (layerPlayAnimQueueDic[entry.layer] ??= []).Add(entry);
        return entry;
    }

    AnimPlayStateStruct Replace(AnimPlayStateStruct entry)
    {
        // Completion handlers may queue something again; clear that too. The limit is for handlers that always do so.
        for (var round = 0; round == 0 || round < 4 && GetCurrentAnim(entry.layer) is not null; round++) ClearLayer(entry.layer);
        layerPlayAnimQueueDic[entry.layer]?.Clear();
        Append(entry);
        UpdateLayer(entry.layer);
        UpdateShow();
        return entry;
    }
}
