namespace Keepfall.Game;

/// <summary>Base of effects and statuses, which templates and code look up by name. The first match counts.</summary>
[Authored]
public abstract class ViewRecord
{
    public string name = "";

    public static T Find<T>(List<T> records, string name, Component owner) where T : ViewRecord
    {
        foreach (var record in records)
            if (record.name == name) return record;
        throw new KeyNotFoundException($"{owner.Object.Path} has no {typeof(T).Name} '{name}'");
    }
}
