namespace Keepfall.Engine;

/// <summary>
/// A slot of one skeleton. Animations override <see cref="Attachment"/> while they key it; <see cref="Visible"/> and <see cref="Forced"/> override
/// animations.
/// </summary>
public sealed class SkeletonSlot
{
    readonly Skeleton skeleton;

    /// <summary>Index of the attachment that is shown while no animation keys the slot; -1 for none.</summary>
    internal int Own;
    int? forced;

    internal SkeletonSlot(Skeleton skeleton, RigSlot slot, int index)
    {
        this.skeleton = skeleton;
        Data = slot;
        Index = index;
        Own = slot.Attachment;
    }

    public RigSlot Data { get; }

    public string Name => Data.Name;

    public int Index { get; }

    /// <summary>The name of what it shows now; null shows nothing.</summary>
    public string? Attachment
    {
        get => skeleton.Shown(Index) is var shown and >= 0 ? skeleton.Rig!.Attachments[shown] : null;
        set => Set(ref Own, Find(value));
    }

    /// <summary>Off, it shows nothing whatever animations do.</summary>
    public bool Visible
    {
        get;
        set => Set(ref field, value);
    } = true;

    /// <summary>Shown whatever animations do; null lets them decide again.</summary>
    public string? Forced
    {
        get => forced is { } index ? skeleton.Rig!.Attachments[index] : null;
        set => Set(ref forced, value is null ? null : Find(value));
    }

    public float Alpha
    {
        get;
        set => Set(ref field, value);
    } = 1;

    internal int Choose(int animated) => !Visible ? -1 : forced ?? animated;

    int Find(string? attachment)
    {
        if (attachment is null) return -1;
        var index = skeleton.Rig!.FindAttachment(attachment);
        return index >= 0 ? index : throw new ArgumentException($"{skeleton.Object.Path}: rig {skeleton.Rig.Name} has no attachment '{attachment}'");
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        skeleton.Outdate();
    }
}
