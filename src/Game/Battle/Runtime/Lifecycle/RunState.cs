namespace Keepfall.Game;

/// <summary>Whether a pooled object is running, and the lifetime of its current run.</summary>
struct RunState
{
    /// <summary>Created on first use, because most objects tie nothing to their lifetime.</summary>
    LifeScope? scope;

    public bool Active
    {
        readonly get;
        set
        {
            if (field == value) return;
            field = value;
            if (value) scope?.Begin();
            else scope?.End();
        }
    }

    public Lifetime Life => Active ? (scope ??= LifeScope.Begun()).Current : default;
}
