namespace Keepfall.Engine;

/// <summary>One entry of <see cref="PointerCalls"/>.</summary>
[Authored]
public sealed class PointerCall
{
    public PointerEventKind On;

    /// <summary>Bound in the template.</summary>
    public Callback<PointerEvent>? Do;

    public event Action<PointerEvent>? Happened;

    internal void Run(PointerEvent e)
    {
        Do?.Invoke(e);
        Happened?.Invoke(e);
    }
}
