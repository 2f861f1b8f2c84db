using System.Collections;

namespace Keepfall.Game;

/// <summary>Copy-on-write view of a unit's table row.</summary>
public sealed class NFUnitHashtable
{
    readonly Hashtable row;
    Hashtable _ht;

    public NFUnitHashtable(Hashtable row) => _ht = this.row = row;

    /// <summary>Whether the unit has its own copy of the row.</summary>
    public bool Changed { get; private set; }

    public object? this[string key]
    {
        get => _ht[key];
        set
        {
            if (_ht[key] == value) return;
            if (!Changed) _ht = HashtableTool.HtClone(_ht);
            Changed = true;
            _ht[key] = value;
        }
    }

    /// <summary>Returns the private copy to its pool and reverts to the shared row.</summary>
    public void Release()
    {
        if (!Changed) return;
        HashtableTool.Release(_ht);
        _ht = row;
        Changed = false;
    }

    public ICollection Keys => _ht.Keys;

    public bool ContainsKey(string key) => _ht.ContainsKey(key);

    public T? GetVal<T>(string key, T? def = default) => _ht.GetVal(key, def);

    public object? GetVal2(Type type, string key) => _ht.GetVal2(type, key, null);
}
