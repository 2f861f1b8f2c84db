namespace Keepfall.Game;

/// <summary>What all kinds of buff states share. By default a kind only counts its layers down.</summary>
public abstract class BuffStateAction : IBuffStateAction
{
    public bool Active { get; private set; }

    protected BuffStateManager.BuffState buffState { get; private set; } = null!;

    protected List<BuffStateElement> Layers => buffState.buffStateElements;

    public void MyStart(NFBuff buffUnit, BuffStateManager.BuffState buffState)
    {
        this.buffState = buffState;
        Read(buffUnit);
    }

    public virtual void Update(NFUnit parentUnit, List<BuffStateElement> buffStateElements, bool stopLogic)
    {
        foreach (var layer in buffStateElements) layer.RemainingTime -= QelFixedUpdateManager.deltaTime;
    }

    public virtual void Play() => Active = true;

    public virtual void AddElementChanged() { }

    public virtual void Pause() => Active = false;

    public void MyStop(IEnumerable<BuffStateElement> buffStateElements)
    {
        foreach (var layer in buffStateElements) layer.DestroyUnit();
    }

    /// <summary>Takes the kind's values from the buff unit of the first layer.</summary>
    protected virtual void Read(NFBuff buffUnit) { }

    protected float LongestTime()
    {
        var longest = float.NegativeInfinity;
        foreach (var layer in Layers) longest = MathF.Max(longest, layer.RemainingTime);
        return longest;
    }
}
