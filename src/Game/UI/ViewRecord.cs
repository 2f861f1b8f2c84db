namespace Keepfall.Game;

/// <summary>An effect or a status, found by its exact name; of several with the same one, the first.</summary>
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
