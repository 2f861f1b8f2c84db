namespace Keepfall.Game;

/// <summary>A lazy singleton for plain classes, created by the parameterless constructor, public or not.</summary>
public abstract class PymSingleton<T> where T : PymSingleton<T>
{
    static T? mInstance;

    public static T Instance => mInstance ??= Create();

    static T Create()
    {
        try
        {
            return (T)Activator.CreateInstance(typeof(T), nonPublic: true)!;
        }
        catch (MissingMethodException e)
        {
            throw new InvalidOperationException("Non-public ctor() not found!", e);
        }
    }
}
