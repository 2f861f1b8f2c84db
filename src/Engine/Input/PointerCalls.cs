namespace Keepfall.Engine;

/// <summary>Pointer callbacks by event kind, bound in templates or added in code. Kinds without a callback bubble up to the ancestors.</summary>
public sealed class PointerCalls : Component, IPointerTaker
{
    public List<PointerCall> Calls { get; set; } = [];

    public PointerCall Add(PointerEventKind on, Action<PointerEvent> run)
    {
        var call = new PointerCall { On = on };
        call.Happened += run;
        Calls.Add(call);
        return call;
    }

    public bool Takes(PointerEventKind kind)
    {
        foreach (var call in Calls)
            if (call.On == kind) return true;
        return false;
    }

    void IPointerTaker.OnPointer(PointerEventKind kind, PointerEvent e)
    {
        // A call may add and remove others.
        for (var i = 0; i < Calls.Count; i++)
            if (Calls[i].On == kind) Calls[i].Run(e);
    }
}
