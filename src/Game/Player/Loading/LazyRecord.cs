using System.Collections;

namespace Keepfall.Game;

/// <summary>A server record that is loaded when it is asked for and missing or stale.</summary>
sealed class LazyRecord
{
    bool isStale;
    QelRequest? load;

    /// <summary>The last one that arrived, however old.</summary>
    public Hashtable? Value { get; set; }

    /// <summary>Null while the record is stale or being loaded.</summary>
    public Hashtable? Fresh => isStale || load is { complate: false } ? null : Value;

    /// <summary>A load that is under way isn't cancelled, but the next question starts another.</summary>
    public void Expire() => isStale = true;

    /// <summary>Every load has to pass through here, so that those who ask meanwhile can wait for it.</summary>
    public QelRequest Track(QelRequest request)
    {
        isStale = false;
        return load = request;
    }

    /// <summary>Completes with the record, or with the load's failure.</summary>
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
