using System.Collections;

namespace Keepfall.Game;

/// <summary>A server record that is loaded on demand, if it is missing or stale.</summary>
sealed class LazyRecord
{
    bool isStale;
    QelRequest? load;

    /// <summary>The last record that arrived, even if it is stale.</summary>
    public Hashtable? Value { get; set; }

    /// <summary>Null while the record is stale or being loaded.</summary>
    public Hashtable? Fresh => isStale || load is { complate: false } ? null : Value;

    /// <summary>Marks the record as stale. A running load isn't cancelled, but the next <see cref="Get"/> starts another one.</summary>
    public void Expire() => isStale = true;

    /// <summary>Must get every load of the record, so that <see cref="Get"/> can wait for a running one.</summary>
    public QelRequest Track(QelRequest request)
    {
        isStale = false;
        return load = request;
    }

    /// <summary>The request completes with the fresh record, or with the failure of its load.</summary>
    public QelRequest Get(string name, Func<QelRequest> reload)
    {
        var result = new QelRequest(name);
        if (Fresh is not null)
        {
            result.Complate(0, Value);
            return result;
        }
        var awaited = !isStale && load is { complate: false } ? load : reload();
        if (awaited.complate) Pass(awaited.code, awaited.data);
        else awaited.OnComplate += Pass;
        return result;

        void Pass(int code, object? data) => result.Complate(code, code == 0 ? Value : data);
    }
}
