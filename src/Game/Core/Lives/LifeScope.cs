namespace Keepfall.Game;

/// <summary>Counts the lives of one pooled object and cleans up after each. The object keeps one scope for good, so a new life allocates nothing.</summary>
public sealed class LifeScope
{
    internal readonly List<Action> Undos = [];
    readonly List<QelRoutine> routines = [];

    /// <summary>Odd during a life, even between two.</summary>
    internal int Generation { get; private set; }

    public bool Alive => (Generation & 1) == 1;

    /// <summary>The current life; an expired one between lives.</summary>
    public Lifetime Current => Alive ? new(this, Generation) : default;

    /// <summary>A scope already in its first life, for objects that create theirs lazily.</summary>
    public static LifeScope Begun() => new() { Generation = 1 };

    /// <summary>Begins a life, ending a running one first.</summary>
    public void Begin()
    {
        End();
        Generation++;
    }

    /// <summary>Stops the life's routines and runs its end actions, which must not start the object again.</summary>
    public void End()
    {
        if (!Alive) return;
        Generation++;
        while (routines is [.., var routine])
        {
            routines.RemoveAt(routines.Count - 1);
            if (routine.Running) routine.Stop();
        }
        while (Undos is [.., var undo])
        {
            Undos.RemoveAt(Undos.Count - 1);
            try
            {
                undo();
            }
            catch (Exception e)
            {
                Log.Error(e.ToString());
            }
        }
    }

    internal void Add(QelRoutine routine)
    {
        // A hero starts thousands of short routines in one life: drop the finished ones before the list grows.
        if (routines.Count == routines.Capacity) routines.RemoveAll(static old => !old.Running);
        routines.Add(routine);
    }
}
